/** A time, or the present one, in a form that fits into a file's name. */
export const timeStamp = (time = Date.now()): string => new Date(time).toISOString().replaceAll(/[:.]/g, '-')
