import { statSync } from 'node:fs'

/** Whether a file or folder exists. Throws when the system can't tell, because what can't be read isn't missing. */
export const isThere = (path: string): boolean => statSync(path, { throwIfNoEntry: false }) !== undefined
