import dayjs from 'dayjs'

const letter = () => String.fromCharCode(65 + Math.floor(Math.random() * 26))

/** The app numbers the orders for repairs and assets: ABC20240305142359. */
export const newOrderNumber = () => letter() + letter() + letter() + dayjs().format('YYYYMMDDHHmmss')
