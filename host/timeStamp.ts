/** A time, or the present one, in a form that fits into a file's name. */
export const timeStamp = (time = Date.now()): string => new Date(time).toISOString().replaceAll(/[:.]/g, '-')

export const isTimeStamp = (name: string): boolean => /^\d{4}-\d\d-\d\dT\d\d-\d\d-\d\d-\d{3}Z$/.test(name)
