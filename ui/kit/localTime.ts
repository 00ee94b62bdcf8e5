import { formatDistanceToNow, isValid } from 'date-fns'

/** A stored date as the user writes dates. */
export const localTime = (date: string) => new Date(date).toLocaleString()

/** What a record without dates of its own is read with. */
const NO_DATE = 0

/** Says a stored value in words of its own; nothing for what is no date. */
const sayDate = (say: (date: Date) => string) => (value: unknown) => {
  const date = new Date(typeof value === 'string' ? value : Number.NaN)
  return isValid(date) && date.getTime() !== NO_DATE ? say(date) : ''
}

/** How long ago something was: "3 days ago". */
export const timeAgo = sayDate(date => formatDistanceToNow(date, { addSuffix: true }))

/** The day alone. */
export const localDay = sayDate(date => date.toLocaleDateString())
