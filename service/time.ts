import dayjs, { type ConfigType } from 'dayjs'

/** A moment as the service writes it; now, without one. */
export const timeText = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')

export const daysAgo = (days: number) => timeText(dayjs().subtract(days, 'day'))

/** Waits without keeping the server from ending. */
export const sleep = (ms: number) => new Promise(resolve => setTimeout(resolve, ms).unref())

/** What happens after a call has been answered; a fault in it must not end the server. */
export function later(ms: number, act: () => unknown) {
  sleep(ms).then(act).catch(console.error)
}
