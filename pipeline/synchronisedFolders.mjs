import fs from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'

/** Loaded ahead of a script by tests: Node on Windows calls everything a link that OneDrive or Dropbox keeps up to date. */
const { readdir } = fs.promises

fs.promises.readdir = async (path, options) => {
  const entries = await readdir(path, options)
  for (const entry of options?.withFileTypes ? entries : []) {
    Object.assign(entry, { isSymbolicLink: () => true, isFile: () => false, isDirectory: () => false })
  }
  return entries
}
syncBuiltinESMExports()
