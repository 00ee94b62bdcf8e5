import { statSync } from 'node:fs'

/** Whether there is something. Throws when the system can't tell: what can't be looked at is not missing. */
export const isThere = (path: string): boolean => statSync(path, { throwIfNoEntry: false }) !== undefined
