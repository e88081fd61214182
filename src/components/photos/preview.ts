import { defineAsyncComponent } from 'vue'
import { openDialog } from '@/platform/dialogs'

const PhotoPreview = defineAsyncComponent(() => import('./PhotoPreview.vue'))

/** Shows pictures over the whole screen, to be swiped and zoomed. */
export const previewPictures = (pictures: string[], first = 0) =>
  openDialog(PhotoPreview, { pictures, first })
