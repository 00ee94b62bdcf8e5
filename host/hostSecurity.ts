import { dirname, join } from 'node:path'
import { binnerCommandFile } from './launcher/binnerCommandFile.ts'
import { validateLauncherScriptPath } from './launcherPolicy.ts'
import { validateExternalUrl } from './linkPolicy.ts'
import { isProgramFile } from './programFiles.ts'
import { realPathOf } from './realPath.ts'
import { type Check, type Machine, createSecurityPolicy } from './securityPolicy.ts'
import { browserFolder } from './shell/places.ts'
import type { Shell } from './shell/shell.ts'

export type HostSecurity = ReturnType<typeof createHostSecurity>

/** The folder of a packaged build's resources that holds its loose files. */
const UNPACKED_FILES = 'app-files'

export const thisMachine = (): Machine => ({
  platform: process.platform,
  workingFolder: process.cwd(),
  systemRoot: process.env.SystemRoot,
  realPath: realPathOf,
})

const hasText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== ''

/** Creates the host's one set of approved folders, with everything that adds to it and every check against it. */
export function createHostSecurity(shell: Shell, machine = thisMachine()) {
  const policy = createSecurityPolicy(machine)
  const scope = policy.createPathScope()
  const warn = (line: string) => console.warn(`[SECURITY] ${line}`)

  /**
   * The file with the binner's command, which the pipeline runs. So no call of the page may name it, or a folder in its
   * place.
   */
  const keptFile = binnerCommandFile(shell.userDataFolder)
  const isInside = (path: string, folder: string) => policy.isPathInsideRoot(realPathOf(path), realPathOf(folder))
  const isKept = (path: string) => isInside(path, keptFile)

  /**
   * Whether a path belongs to the program itself or to its browser's settings: whoever can write there can run
   * programs, too.
   */
  const isOwn = (path: string) =>
    [true, false].some(isSnap => isInside(path, browserFolder(shell.userDataFolder, isSnap))) ||
    (!isInside(path, shell.userDataFolder) && isInside(path, ownFolder))

  function denySecurityOperation(operation: string, target: unknown, reason: string) {
    warn(`Denied ${operation} for ${policy.safePathForLog(target)}: ${reason}`)
    return { ok: false as const, error: reason }
  }

  function registerTrustedRoot(rawRoot: unknown): Check<{ root: string }> {
    const candidate = policy.validateTrustedRootCandidate(rawRoot)
    if (!candidate.ok) {
      warn(`Refused trusted root ${policy.safePathForLog(rawRoot)}: ${candidate.error}`)
      return candidate
    }
    const added = scope.addRoot(candidate.path)
    if (!added.ok) warn(`Ignored invalid trusted root: ${added.error}`)
    return added
  }

  function registerTrustedPath(rawPath: unknown) {
    if (hasText(rawPath)) registerTrustedRoot(rawPath)
  }

  /**
   * The folder of the program's own files. A packaged program has its other versions beside it, and the file that names
   * the one to start.
   */
  const ownFolder = shell.resourcesFolder ? dirname(shell.programFolder) : shell.programFolder

  const security = {
    policy,
    scope,
    denySecurityOperation,
    registerTrustedRoot,
    /** Approves a file or folder that the user has picked or that was checked. A file is then its own root. */
    registerTrustedPath,

    /** Approves the folders that the page sent. Anything that isn't a text in a list is ignored. */
    registerTrustedRoots(rawRoots: unknown) {
      if (Array.isArray(rawRoots)) rawRoots.forEach(registerTrustedPath)
    },

    assertPathAllowed(rawPath: unknown, operation: string) {
      const access = scope.assertPathAllowed(rawPath, operation)
      if (!access.ok) return denySecurityOperation(operation, rawPath, access.error)
      return isKept(access.path)
        ? denySecurityOperation(operation, rawPath, 'This file is changed by hand only.')
        : access
    },

    /** Checks a file or folder that a call of the page is about to make, change or remove. */
    assertPathWritable(rawPath: unknown, operation: string) {
      const access = security.assertPathAllowed(rawPath, operation)
      return access.ok && isOwn(access.path)
        ? denySecurityOperation(operation, rawPath, "Tessmark's own files can't be changed from here.")
        : access
    },

    /** Resolves a path below an approved folder, following links. A refusal is logged for `operation`. */
    resolveChildPath(root: string, rawChild: unknown, operation: string, accessOperation = operation) {
      const child = policy.resolveChildPath(root, rawChild)
      if (!child.ok) return denySecurityOperation(operation, rawChild, child.error)
      return security.assertPathAllowed(child.path, accessOperation)
    },

    /** Resolves the path of a file that a call of the page writes below an approved folder. */
    resolveWrittenFile(root: string, rawChild: unknown, operation: string, accessOperation = operation) {
      const child = security.resolveChildPath(root, rawChild, operation, accessOperation)
      if (!child.ok) return child
      if (policy.isPathInsideRoot(root, child.path)) {
        return denySecurityOperation(operation, rawChild, 'Relative path must name a file.')
      }
      if (isProgramFile(child.path)) {
        return denySecurityOperation(operation, rawChild, "Programs and scripts can't be written from here.")
      }
      return security.assertPathWritable(child.path, accessOperation)
    },

    validateLauncherScriptPath: (rawPath: unknown) => validateLauncherScriptPath(policy, rawPath, scope),

    /** Strictly inside: a folder is not inside itself. */
    isPathInside: (parent: unknown, child: unknown) =>
      policy.isPathInsideRoot(child, parent) && !policy.isPathInsideRoot(parent, child),

    /** Opens an allowed web address in the system's browser; false when it is refused. */
    async openSafeExternalUrl(rawUrl: unknown, source = 'external-url'): Promise<boolean> {
      const link = validateExternalUrl(rawUrl)
      if (!link.ok) {
        warn(`Denied ${source}: ${link.error}`)
        return false
      }
      await shell.openLink(link.url)
      return true
    },

    /**
     * The path of a file that ships with the program. It never depends on the folder that the program was started in.
     */
    resolveBundledAppPath: (...elements: string[]): string =>
      join(shell.resourcesFolder ? join(shell.resourcesFolder, UNPACKED_FILES) : shell.programFolder, ...elements),
  }

  security.registerTrustedRoots([machine.workingFolder, shell.programFolder, shell.userDataFolder])
  return security
}

/** Returns a passed check. A refusal is thrown as the error that the page is told. */
export function granted<Passed extends { ok: true }>(check: Passed | { ok: false; error: string }): Passed {
  if (!check.ok) throw new Error(check.error)
  return check
}
