import type { HostSecurity } from '../hostSecurity.ts'
import { granted } from '../hostSecurity.ts'

const CHANGE_FILE = /^changes\/([^/]+\.json)$/

export const withSlashes = (path: unknown): string => (typeof path === 'string' ? path.replaceAll('\\', '/') : '')

const isBareFileName = (name: string) => name.trim() !== '' && !name.includes('..')

function isProfileFile(relativePath: string): boolean {
  const changeName = CHANGE_FILE.exec(relativePath)?.[1]
  return relativePath === 'profile.json' || (changeName !== undefined && isBareFileName(changeName))
}

export interface ProfileOperation {
  /** The name of the operation when the folder is checked against the approved ones. */
  scope: string
  /** The name of the operation when a refused relative path is logged. */
  denial: string
}

/** Resolves a relative path, which must name the profile itself or one change record. All other files are refused. */
export function resolveProfileJsonPath(
  security: HostSecurity,
  folder: string,
  rawPath: unknown,
  { scope, denial }: ProfileOperation,
): string {
  const relativePath = withSlashes(rawPath)
  return isProfileFile(relativePath)
    ? granted(security.resolveChildPath(folder, relativePath, denial, scope)).path
    : refuse(security, denial, rawPath, 'Only profile.json and changes/<name>.json may be accessed.')
}

/** Logs the refusal and throws it. */
export function refuse(security: HostSecurity, operation: string, target: unknown, reason: string): never {
  throw new Error(security.denySecurityOperation(operation, target, reason).error)
}
