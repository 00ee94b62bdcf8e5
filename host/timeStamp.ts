/** The time as it can stand in a file's name. */
export const timeStamp = (): string => new Date().toISOString().replaceAll(/[:.]/g, '-')
