import dayjs from 'dayjs'

/** Today as the service writes it: 2025-06-05. */
export const today = () => dayjs().format('YYYY-MM-DD')
