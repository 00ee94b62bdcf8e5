import { spawnSync } from 'node:child_process'

/** Says what is missing, and how to get it, before the long work begins. `tools` are Debian's packages by their programs. */
export function requireTools(tools) {
  const isMissing = ([program]) => spawnSync('which', [program]).status !== 0
  const missing = Object.entries(tools).filter(isMissing)
  if (missing.length === 0) return
  const packages = missing.map(([, name]) => name).join(' ')
  throw new Error(`First install what is missing: sudo apt-get install ${packages}`)
}

export const PACKING_TOOLS = { makensis: 'nsis', osslsigncode: 'osslsigncode' }
