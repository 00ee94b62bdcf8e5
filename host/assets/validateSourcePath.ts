/*
 * Checks a path in stages and reports the first one that fails as a status with a message. The
 * text must be non-empty and resolvable by the policy; then `stat` gives its kind, `faultOf`
 * compares that with what the payload asks for, and the policy judges it as a root. Errors thrown
 * from `stat` onwards are turned into an answer by `statusFailure`.
 */
import { stat } from 'node:fs/promises'
import { extname } from 'node:path'
import type { SourcePathValidation } from '#bridge/assetViewerChannels.ts'
import { type Payload, messageOf } from '../answer.ts'
import { scanFolder } from '../listFolder.ts'
import type { SecurityPolicy } from '../securityPolicy.ts'
import { errorCode } from '../writeFile.ts'

type PathKind = SourcePathValidation['pathKind']

const refuse = (status: SourcePathValidation['status'], message: string, pathKind: PathKind = 'unknown') => ({
  ok: false,
  status,
  message,
  pathKind,
})

function statusFailure(error: unknown): SourcePathValidation {
  switch (errorCode(error)) {
    case 'ENOENT':
    case 'ENOTDIR':
      return refuse('missing', 'Path does not exist.')
    case 'EACCES':
    case 'EPERM':
      return refuse('inaccessible', 'Path is not accessible with current permissions.')
    default:
      return refuse('error', messageOf(error, 'Path check failed.'))
  }
}

/** Whether the folder itself has a file with one of the extensions; also true if it can't be read. */
async function holdsFileWith(extensions: readonly string[], folder: string): Promise<boolean> {
  const entries = await scanFolder(folder)
  return entries?.some(entry => entry.isFile() && extensions.includes(extname(entry.name).toLowerCase())) ?? true
}

async function faultOf(path: string, kind: PathKind, { expectedPathKind, requiredExtensions }: Payload) {
  // The payload's shape is not assumed: anything but an array counts as no requirement, and
  // entries that aren't strings are dropped. `['.PIGG', 5]` becomes `['.PIGG']` here and
  // `['.pigg']` below for comparing.
  const required = Array.isArray(requiredExtensions)
    ? requiredExtensions.filter(extension => typeof extension === 'string')
    : []
  const extensions = required.map(extension => extension.toLowerCase())

  if (kind === 'other') return 'Path is not a file or directory.'
  if (expectedPathKind === 'directory' && kind === 'file') return 'Expected a directory path.'
  if (expectedPathKind === 'file' && kind === 'directory') return 'Expected a file path.'
  if (extensions.length === 0) return undefined
  if (kind === 'file') {
    // `extname` keeps the dot, so an entry must have one too: `Pool.PIGG` gives `.pigg`, which an
    // entry `pigg` would never match.
    return extensions.includes(extname(path).toLowerCase()) ? undefined : `Expected one of: ${extensions.join(', ')}`
  }
  // A caller that asks for a directory gets it without a look at its files; the folder is scanned
  // only if no kind was asked for.
  if (expectedPathKind === 'directory' || (await holdsFileWith(extensions, path))) return undefined
  return `No files with extensions ${required.join(', ')} found in directory.`
}

/** Checks a path that the user typed or stored before the program looks for assets there. */
export async function validateSourcePath(policy: SecurityPolicy, payload: Payload): Promise<SourcePathValidation> {
  if (typeof payload.path !== 'string' || !payload.path.trim()) return refuse('invalid', 'Path is required.')
  const resolved = policy.resolveAbsolutePath(payload.path)
  if (!resolved.ok) return refuse('error', resolved.error)

  try {
    const status = await stat(resolved.path)
    // `stat` follows links, so a link to a folder counts as a directory.
    const kind = status.isDirectory() ? 'directory' : status.isFile() ? 'file' : 'other'
    const fault = await faultOf(resolved.path, kind, payload)
    if (fault) return refuse('invalid', fault, kind)
    // The policy comes last, so a wrong kind or extension is reported before a refused root.
    const root = policy.validateTrustedRootCandidate(resolved.path)
    if (!root.ok) return refuse('invalid', `${root.error} Choose another folder.`, kind)
    return { ok: true, status: 'available', message: 'Path is available.', pathKind: kind }
  } catch (error) {
    return statusFailure(error)
  }
}
