/** A stored date as the user writes dates. */
export const localTime = (date: string) => new Date(date).toLocaleString()
