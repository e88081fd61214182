import { createApp } from 'vue'
import App from './App.vue'
import { Settled } from './platform/async'
import { startApp } from './start'
import './style.css'

// Errors in handlers and in promises arrive at one place; roads that ended with a word to the user are done.
const app = createApp(App)
app.config.errorHandler = error => Promise.reject(error)
window.addEventListener('unhandledrejection', event => {
  if (event.reason instanceof Settled) event.preventDefault()
})

app.mount('#app')
startApp()
