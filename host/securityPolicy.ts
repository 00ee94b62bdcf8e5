import { posix, win32 } from 'node:path'
import { CONTROL_CHARACTERS } from './controlCharacters.ts'

export type Check<Fields> = ({ ok: true } & Fields) | { ok: false; error: string }

/**
 * What the path rules need to know of the machine. It is passed in, so that the rules of every system can be tested
 * everywhere.
 */
export interface Machine {
  platform: NodeJS.Platform
  /** Relative paths are resolved from here. */
  workingFolder: string
  systemRoot?: string
  /** Returns a path with its links followed. */
  realPath?: (path: string) => string
}

export interface PathScope {
  addRoot(rawRoot: unknown): Check<{ root: string }>
  addRoots(rawRoots: readonly unknown[]): void
  assertPathAllowed(rawPath: unknown, operation?: string): PathAccess
  isPathAllowed(rawPath: unknown, operation?: string): boolean
  roots(): string[]
}

export type PathAccess =
  | { ok: true; path: string; root: string; operation: string }
  | { ok: false; error: string; path: unknown }

export type SecurityPolicy = ReturnType<typeof createSecurityPolicy>

const DEVICE_PATH = /^[\\/]{2}[.?](?:[\\/]|$)/
const DEVICE_NAME = /^(?:con|conin\$|conout\$|prn|aux|nul|com[\d¹²³]|lpt[\d¹²³]) *(?:\.|$)/i
/** The hidden share of a drive, which every Windows machine offers to its administrators. */
const SHARED_DRIVE = /^\\\\[^\\]+\\([a-z])\$(?=\\|$)/i
const SHARED_SYSTEM_FOLDER = /^\\\\[^\\]+\\admin\$(?=\\|$)/i

const refuse = (error: string) => ({ ok: false as const, error })

/** The rules for paths that come from the page. They read nothing and log nothing. */
export function createSecurityPolicy(machine: Machine) {
  const onWindows = machine.platform === 'win32'
  const paths = onWindows ? win32 : posix
  const realPath = machine.realPath ?? ((path: string) => path)
  const longestPath = onWindows ? 32_767 : 4096
  const systemFolder = machine.systemRoot || 'C:\\Windows'

  const normalizeCase = (text: string) => (onWindows ? text.toLowerCase() : text)
  const unifySeparators = (text: string) => (onWindows ? text : text.replaceAll('\\', '/'))

  function resolveAbsolutePath(rawPath: unknown): Check<{ path: string }> {
    if (typeof rawPath !== 'string' || !rawPath.trim()) return refuse('Path is required.')
    if (rawPath.includes('\0')) return refuse('Path contains invalid characters.')
    if (rawPath.length > longestPath) return refuse('Path could not be resolved.')
    const text = rawPath.trim()
    if (onWindows && DEVICE_PATH.test(text)) return refuse('Path contains invalid characters.')
    const path = paths.resolve(machine.workingFolder, unifySeparators(text))
    return onWindows ? asWindowsReadsIt(path) : { ok: true, path }
  }

  function isInside(path: string, root: string): boolean {
    const relative = paths.relative(normalizeCase(root), normalizeCase(path))
    return relative === '' || (!relative.startsWith('..') && !paths.isAbsolute(relative))
  }

  function isPathInsideRoot(target: unknown, root: unknown): boolean {
    const targetPath = resolveAbsolutePath(target)
    const rootPath = resolveAbsolutePath(root)
    return targetPath.ok && rootPath.ok && isInside(targetPath.path, rootPath.path)
  }

  function resolveChildPath(rawRoot: unknown, rawChild: unknown): Check<{ path: string; root: string }> {
    const root = resolveAbsolutePath(rawRoot)
    if (!root.ok) return root
    const child = typeof rawChild === 'string' ? unifySeparators(rawChild.trim()) : ''
    if (!child) return refuse('Relative path is required.')
    if (child.includes('\0')) return refuse('Relative path contains invalid characters.')
    if (paths.isAbsolute(child)) return refuse('Relative path must not be absolute.')

    const target = resolveAbsolutePath(paths.resolve(root.path, child))
    if (!target.ok) return target
    if (!isInside(target.path, root.path)) return refuse('Resolved path is outside the approved root.')
    return { ok: true, path: target.path, root: root.path }
  }

  /** Every spelling under which Windows would reach the same folder. */
  function spellings(path: string): string[] {
    const real = realPath(path)
    if (!onWindows) return [path, real]
    return [path, real].flatMap(spelling => [
      spelling,
      spelling.replace(SHARED_DRIVE, '$1:'),
      spelling.replace(SHARED_SYSTEM_FOLDER, () => systemFolder),
    ])
  }

  const isFileSystemRoot = (path: string) => normalizeCase(path) === normalizeCase(paths.parse(path).root)

  function validateTrustedRootCandidate(rawRoot: unknown): Check<{ path: string }> {
    const root = resolveAbsolutePath(rawRoot)
    if (!root.ok) return root
    const names = spellings(root.path)
    if (names.some(isFileSystemRoot)) return refuse('A filesystem/drive root cannot be registered as a trusted root.')
    if (onWindows && names.some(name => isInside(name, systemFolder))) {
      return refuse('The Windows system directory cannot be registered as a trusted root.')
    }
    return root
  }

  function createPathScope({ initialRoots = [] }: { initialRoots?: readonly unknown[] } = {}): PathScope {
    const roots = new Set<string>()

    /** A link inside a root must not lead out of all of them. */
    function leadsInside(path: string): boolean {
      const real = realPath(path)
      return real === path || [...roots].some(root => isInside(real, realPath(root)))
    }

    const scope: PathScope = {
      addRoot(rawRoot) {
        const root = resolveAbsolutePath(rawRoot)
        if (!root.ok) return root
        roots.add(root.path)
        return { ok: true, root: root.path }
      },
      addRoots(rawRoots) {
        for (const root of rawRoots) scope.addRoot(root)
      },
      assertPathAllowed(rawPath, operation = 'access') {
        const target = resolveAbsolutePath(rawPath)
        if (!target.ok) return { ...target, path: rawPath }
        const { path } = target
        const root = [...roots].find(candidate => isInside(path, candidate))
        return root !== undefined && leadsInside(path)
          ? { ok: true, path, root, operation }
          : { ok: false, error: `Path is outside approved roots for ${operation}.`, path }
      },
      isPathAllowed: (rawPath, operation) => scope.assertPathAllowed(rawPath, operation).ok,
      roots: () => [...roots],
    }
    scope.addRoots(initialRoots)
    return scope
  }

  /** The last element of a path, for logs: they must not have more of a user's path. */
  function safePathForLog(rawPath: unknown): string {
    const text = typeof rawPath === 'string' ? rawPath : ''
    if (!text) return '(empty)'
    return paths.basename(unifySeparators(text)).replaceAll(CONTROL_CHARACTERS, '?') || '(path)'
  }

  return {
    /** The path rules of the machine's system. */
    paths,
    normalizeCase,
    resolveAbsolutePath,
    isPathInsideRoot,
    resolveChildPath,
    validateTrustedRootCandidate,
    createPathScope,
    safePathForLog,
  }
}

/**
 * Normalizes a path as Windows does: it drops blanks and dots at the end of names. Names that Windows takes for devices
 * are refused anywhere in the path.
 */
function asWindowsReadsIt(path: string): Check<{ path: string }> {
  const { root } = win32.parse(path)
  const names = path.slice(root.length).split('\\').filter(Boolean)
  const kept = names.map(name => name.replace(/[. ]+$/, ''))
  if (kept.includes('')) return refuse('Path could not be resolved.')
  if (kept.some(name => name.includes(':') || DEVICE_NAME.test(name)))
    return refuse('Path contains invalid characters.')
  return { ok: true, path: root + kept.join('\\') }
}
