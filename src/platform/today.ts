import { ref, watch } from 'vue'
import { today } from './dates'
import { onPageShow } from './pageStack'

/** The date, as of the last time that the page came into view. */
export function useToday() {
  const now = ref(today())
  onPageShow(() => {
    now.value = today()
  })
  return now
}

/** A day to choose. Where today was left, it is still today after midnight. */
export function useDay() {
  const now = useToday()
  const day = ref(now.value)
  watch(
    now,
    (_, before) => {
      if (day.value === before) day.value = now.value
    },
    { flush: 'sync' },
  )
  return day
}
