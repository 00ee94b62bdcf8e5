import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const run = (program, args) =>
  spawnSync(program, args, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } }).status ===
  0

/** On Debian and Ubuntu the administrator gets the system's own Chromium; nobody else's machine is changed. Ubuntu's is a snap. */
function installChromium() {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get') || process.env.TESSMARK_BROWSER) return
  console.log("No browser was found: installing the system's Chromium...")
  const isInstalled =
    run('apt-get', ['-qq', 'update']) && run('apt-get', ['-qq', '-y', 'install', '--no-install-recommends', 'chromium'])
  if (!isInstalled && existsSync('/usr/bin/snap')) run('snap', ['install', 'chromium'])
}

export async function installBrowserWhenMissing() {
  const { findBrowsers, missingBrowserAdvice } = await import('../build/host/browsers.mjs')
  if (findBrowsers().length === 0) installChromium()
  if (findBrowsers().length === 0) throw new Error(missingBrowserAdvice())
}
