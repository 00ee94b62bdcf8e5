import fs from 'node:fs'
import { syncBuiltinESMExports } from 'node:module'

/**
 * Loaded ahead of a script by tests: a disk on which one step goes wrong. `TESSMARK_FAULT` says which and how: it `fails`,
 * the disk is `full` from then on, or the script `ends` there. Every step is noted in the file `log`.
 */
const { at, how, log } = JSON.parse(process.env.TESSMARK_FAULT)

const READS = ['access', 'lstat', 'open', 'read', 'readFile', 'readdir', 'realpath', 'stat']
const WRITES = ['copyFile', 'fsync', 'mkdir', 'rename', 'rm', 'rmdir', 'utimes', 'write', 'writeFile', 'writev']
const { existsSync, writeSync } = fs
const notes = fs.openSync(log, 'a')
let steps = 0

/** Counts a step, and returns the fault that it meets, if any. */
function step(name, subject) {
  steps++
  const isWrite = WRITES.includes(name.replace(/Sync$/, ''))
  writeSync(notes, `${isWrite ? 'write' : 'read'} ${name} ${subject}\n`)
  if (how === 'ends' && steps === at) process.kill(process.pid, 'SIGKILL')
  const isMet = how === 'full' ? isWrite && !name.startsWith('rm') && steps >= at : steps === at
  if (!isMet) return undefined
  const code = isWrite ? 'ENOSPC' : 'EIO'
  return Object.assign(new Error(`${code}: made up`), { code, syscall: name, path: String(subject) })
}

for (const name of [...READS, ...WRITES]) {
  const { [name]: promised } = fs.promises
  if (promised) {
    fs.promises[name] = async (...args) => {
      const fault = step(name, args[0])
      if (fault) throw fault
      return promised(...args)
    }
  }
  // Streams use the functions with callbacks.
  const { [name]: called } = fs
  fs[name] = (...args) => {
    const fault = step(name, args[0])
    if (fault) args.at(-1)(fault)
    else called(...args)
  }
  const { [`${name}Sync`]: onTheSpot } = fs
  if (!onTheSpot || name === 'write') continue
  fs[`${name}Sync`] = Object.assign((...args) => {
    const fault = step(`${name}Sync`, args[0])
    if (fault) throw fault
    return onTheSpot(...args)
  }, onTheSpot)
}
fs.existsSync = path => !step('exists', path) && existsSync(path)
syncBuiltinESMExports()
