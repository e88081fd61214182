import { page } from '@/platform/pageStack'
import Start from './start.vue'

/** Comes with the first script; the table of all pages loads later. */
export const firstPage = page(async () => ({ default: Start }), { noHeader: true })
