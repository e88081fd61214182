import dayjs, { type ConfigType } from 'dayjs'

export const MINUTE = 60_000
export const HOUR = 60 * MINUTE

// Times as the service writes them, in the phone's time zone. Without a time they tell the present.

/** 2025-06-05 */
export const today = () => dayjs().format('YYYY-MM-DD')

/** 2025-06-05 09:05:07 */
export const getFormatDate = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm:ss')

/** 2025-06-05 09:05 */
export const getFormatDateNoSec = (time?: ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm')

/** 20250605 */
export const getNumberDate = (time?: ConfigType) => dayjs(time).format('YYYYMMDD')

/** 2025年06月05日 for a text that begins with 2025-06-05. */
export const dayInWords = (time: string) => time.replace(/^(\d+)-(\d+)-(\d+).*/, '$1年$2月$3日')
