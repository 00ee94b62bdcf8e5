import { formatDistanceToNow, isValid } from 'date-fns'

/** A stored date as the user writes dates. */
export const localTime = (date: string) => new Date(date).toLocaleString()

/** How long ago a date was, as one says it: "3 days ago". Empty for what is no date. */
export function timeAgo(date: unknown): string {
  const moment = new Date(typeof date === 'string' ? date : Number.NaN)
  return isValid(moment) ? formatDistanceToNow(moment, { addSuffix: true }) : ''
}
