import { spawnSync } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { ROOT } from './build.mjs'

function readPackages(path) {
  try {
    return JSON.parse(readFileSync(join(ROOT, path), 'utf8')).packages
  } catch {
    return {}
  }
}

/**
 * Whether every package of the lock file is there in its version. Optional ones may be missing: they belong to other
 * systems. Times of files say nothing after a clone or a copy.
 */
export const isInstalled = (locked, installed) =>
  Object.entries(locked).every(([path, { version, optional }]) => {
    if (path === '') return true
    const found = Object.hasOwn(installed, path) ? installed[path].version : undefined
    return found === undefined ? optional === true : found === version
  })

/** npm says where it is itself; on Windows its command can't be started without a shell. */
export const npm = args => {
  const script = process.env.npm_execpath
  const options = { cwd: ROOT, stdio: 'inherit', env: { ...process.env, PLAYWRIGHT_SKIP_BROWSER_DOWNLOAD: '1' } }
  return script?.endsWith('.js')
    ? spawnSync(process.execPath, [script, ...args], options)
    : spawnSync('npm', args, { ...options, shell: process.platform === 'win32' })
}

export function installPackagesWhenStale() {
  if (isInstalled(readPackages('package-lock.json'), readPackages('node_modules/.package-lock.json'))) return
  console.log("Installing Tessmark's packages...")
  if (npm(['ci', '--no-audit', '--no-fund', '--loglevel=error']).status !== 0) {
    throw new Error('The packages could not be installed. npm has said why above.')
  }
}
