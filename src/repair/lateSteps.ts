import { ref, watch } from 'vue'
import { usePageShown } from '@/platform/pageStack'

// A step whose pictures are uploaded first may be sent long after its page was left and the list below was read.

const passed = ref(0)

/** After such a step, before its page closes. */
export function tellLists() {
  passed.value++
}

/** Runs after such a step if the page is shown; otherwise the list is read when it is shown next. */
export function onLateStep(run: () => unknown) {
  const shown = usePageShown()
  watch(passed, () => shown.value && run(), { flush: 'sync' })
}
