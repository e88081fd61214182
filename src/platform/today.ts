import dayjs from 'dayjs'
import { computed, ref } from 'vue'
import { MINUTE, today } from './dates'
import { everyWhileShown } from './pageStack'

const now = ref(today())

/** The date, which turns while a page is shown and when one is shown again. */
export function useToday() {
  everyWhileShown(async () => {
    now.value = today()
  }, MINUTE)
  return now
}

/** A day to choose, or the month or year that `form` asks for. The present one is still the present one after midnight. */
export function useDay(form = () => 'YYYY-MM-DD') {
  useToday()
  const present = () => dayjs(now.value).format(form())
  const picked = ref<string>()
  return computed({
    get: () => picked.value ?? present(),
    set(day) {
      picked.value = day === present() ? undefined : day
    },
  })
}
