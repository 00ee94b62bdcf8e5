import { existsSync, lstatSync, readlinkSync, realpathSync } from 'node:fs'
import { basename, dirname, join, parse, resolve } from 'node:path'

const MOST_LINKS = 40

function attempt<T>(read: () => T): T | undefined {
  try {
    return read()
  } catch {
    return undefined
  }
}

/** The path with every link followed, even if its last elements don't exist yet. */
export function realPathOf(path: string, linksLeft = MOST_LINKS): string {
  const missing: string[] = []
  for (let at = path; ; at = dirname(at)) {
    // `existsSync` comes first because its "no" is many times faster than an error, and each call has some missing
    // paths.
    const real = existsSync(at) ? attempt(() => realpathSync.native(at)) : undefined
    if (real !== undefined) return join(real, ...missing)
    const target = attempt(() => lstatSync(at, { throwIfNoEntry: false }) && readlinkSync(at))
    if (target !== undefined) {
      const leadsTo = resolve(dirname(at), target, ...missing)
      return linksLeft > 0 ? realPathOf(leadsTo, linksLeft - 1) : parse(at).root
    }
    if (dirname(at) === at) return path
    missing.unshift(basename(at))
  }
}
