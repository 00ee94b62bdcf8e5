import { messageOf } from '#host/answer.ts'
import { errorCode } from '#host/writeFile.ts'

const CLOSE_IT = 'is in use or may not be changed. Close the server and the client, and try again.'
const REMEDIES = new Map([
  ['EBUSY', CLOSE_IT],
  ['EPERM', CLOSE_IT],
  ['EACCES', CLOSE_IT],
  ['ENOSPC', "can't be written: the disk is full."],
])

/** What went wrong and what to do, for someone who has never heard of system errors. */
export function inWords(error: unknown): string {
  const remedy = REMEDIES.get(errorCode(error))
  const path = error instanceof Error && 'path' in error ? String(error.path) : 'A file'
  return remedy ? `${path} ${remedy}` : messageOf(error, 'Something went wrong.')
}
