import { settings } from '@/api/environment'
import { sceneItems } from '../../service/seed/scenes/items'
import { worldOf } from '../../service/world'

/** The stand-in's items of every form, about the devices of the app that is open. */
export const storedItems = () => sceneItems(worldOf(settings.productionHost.split('/').at(-1) ?? ''))
