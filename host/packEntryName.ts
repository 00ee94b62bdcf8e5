import { posix, win32 } from 'node:path'
import { hasControlCharacter } from './controlCharacters.ts'

/** Whether a name can only mean one entry at the root of an archive, on every system. */
export function isSafePackEntryName(rawName: unknown): boolean {
  const name = typeof rawName === 'string' ? rawName.trim() : ''
  if (!name || name === '.' || name.includes('..')) return false
  if (/[\\/]|^[a-z]:/i.test(name) || hasControlCharacter(name)) return false
  return !posix.isAbsolute(name) && !win32.isAbsolute(name)
}
