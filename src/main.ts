import { createApp } from 'vue'
import App from './App.vue'
import { startApp } from './start'
import './style.css'

createApp(App).mount('#app')
startApp()
