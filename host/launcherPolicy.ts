/*
 * Decides whether a launcher script may be started, and with which arguments. A path must pass the
 * scope's check, then have a permitted extension, then a listed name; the first failure gives the
 * error. Arguments are checked separately. Refusals are returned as values, not thrown by the code
 * here.
 */
import type { Check, PathScope, SecurityPolicy } from './securityPolicy.ts'

/**
 * Each of these may be started as a batch file or as a shortcut. They must be in lower case, since
 * the name from the path is lowered before the lookup.
 */
const SHORTCUT_SCRIPTS = [
  'configure_your_server',
  'startup_server',
  'startup_server_all_maps',
  'shutdown_server',
  'client',
  'account_tool',
]

/** The server's own scripts: the only files that may be started as a launcher. */
export const TRUSTED_LAUNCHER_SCRIPT_NAMES: ReadonlySet<string> = new Set([
  'tm-master-pipeline.bat',
  ...SHORTCUT_SCRIPTS.flatMap(name => [`${name}.bat`, `${name}.lnk`]),
])

const MOST_ARGUMENTS = 8
const LONGEST_ARGUMENT = 80

interface LauncherScript {
  path: string
  root: string
  scriptName: string
  extension: string
}

export function validateLauncherScriptPath(
  policy: SecurityPolicy,
  rawPath: unknown,
  scope: PathScope | undefined,
): Check<LauncherScript> {
  if (!scope) return { ok: false, error: 'Launch path is outside approved roots.' }
  const access = scope.assertPathAllowed(rawPath, 'launch')
  if (!access.ok) return { ok: false, error: access.error }

  const { path, root } = access
  const extension = policy.paths.extname(path).toLowerCase()
  if (extension !== '.bat' && extension !== '.lnk') {
    return { ok: false, error: 'Only trusted .bat and .lnk launcher scripts may be started.' }
  }
  const scriptName = policy.paths.basename(path).toLowerCase()
  if (!TRUSTED_LAUNCHER_SCRIPT_NAMES.has(scriptName)) {
    return { ok: false, error: 'Launcher script is not on the trusted allowlist.' }
  }
  return { ok: true, path, root, scriptName, extension }
}

function faultOfArgument(argument: string): string | undefined {
  if (argument.length > LONGEST_ARGUMENT) return 'Launcher argument is too long.'
  // Quotes, `&`, `%`, colons, backslashes and line breaks all fail, so `C:\x` is refused while
  // `-x` passes.
  return /^[A-Za-z0-9_. /-]+$/.test(argument) ? undefined : 'Launcher argument contains unsafe characters.'
}

/**
 * The default stands in only for undefined; null is refused as not being an array.
 */
export function validateLauncherArgs(rawArgs: unknown = []): Check<{ args: string[] }> {
  if (!Array.isArray(rawArgs)) return { ok: false, error: 'Launcher arguments must be an array.' }
  if (rawArgs.length > MOST_ARGUMENTS) return { ok: false, error: 'Too many launcher arguments.' }
  // Anything that isn't text becomes blank and is dropped without an error.
  const args = rawArgs.map(argument => (typeof argument === 'string' ? argument.trim() : '')).filter(Boolean)
  const error = args.map(faultOfArgument).find(Boolean)
  return error ? { ok: false, error } : { ok: true, args }
}
