/** The current time in a form that fits into a file's name. */
export const timeStamp = (): string => new Date().toISOString().replaceAll(/[:.]/g, '-')
