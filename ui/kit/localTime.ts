import { formatDistanceToNow, isValid } from 'date-fns'

/** Formats a stored date in the user's own format. */
export const localTime = (date: string) => new Date(date).toLocaleString()

/** The timestamp given to records that were stored without a date. */
const NO_DATE = 0

/** Makes a function that formats a stored date, and returns an empty text for anything else. */
const sayDate = (say: (date: Date) => string) => (value: unknown) => {
  const date = new Date(typeof value === 'string' ? value : Number.NaN)
  return isValid(date) && date.getTime() !== NO_DATE ? say(date) : ''
}

/** How long ago something was: "3 days ago". */
export const timeAgo = sayDate(date => formatDistanceToNow(date, { addSuffix: true }))

/** The day alone. */
export const localDay = sayDate(date => date.toLocaleDateString())
