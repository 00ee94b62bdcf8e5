import { existsSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { type Payload, readText } from '../answer.ts'
import { type HostSecurity, granted } from '../hostSecurity.ts'
import { listIfThere } from '../listFolder.ts'
import { realPathOf } from '../realPath.ts'

/**
 * The folder of an Ouroboros installation in which content is binned. The usual name holds a version, so without that
 * folder it is the only one that looks like it.
 */
export function binRootOf(ouroRoot: string): string {
  const usual = join(ouroRoot, 'i2401-bin-server-develop')
  if (existsSync(join(usual, 'bin')) || !existsSync(ouroRoot)) return usual
  const folders = readdirSync(ouroRoot).map(name => join(ouroRoot, name))
  const [found, ...others] = folders.filter(folder => existsSync(join(folder, 'bin', 'localdata')))
  return found === undefined || others.length > 0 ? usual : found
}

/** The file in a backup that says what the deploy has changed. */
export const DEPLOY_JOURNAL = 'deploy.json'

export const deployBackupsOf = (ouroRoot: string) => join(binRootOf(ouroRoot), 'backups')

/** The name of the latest backup of a deploy; empty if there is none. Others keep their backups there too. */
export async function lastDeployBackup(ouroRoot: string): Promise<string> {
  const backups = deployBackupsOf(ouroRoot)
  const names = (await listIfThere(backups)).map(({ name }) => name)
  return (
    names
      .filter(name => existsSync(join(backups, name, DEPLOY_JOURNAL)))
      .toSorted()
      .at(-1) ?? ''
  )
}

export const quarantineRootOf = (ouroRoot: string) => join(binRootOf(ouroRoot), '_tessmark-quarantine')

/** Reads a folder that the user entered, without the quotes that file managers add to a copied path. */
export const readFolder = (value: unknown): string => readText(value).replaceAll('"', '').trim()

/** The client's folder for a script. An empty one is the usual; a caller that names none leaves it to the script. */
export function clientArguments(security: HostSecurity, { clientRoot }: Payload): string[] {
  if (typeof clientRoot !== 'string') return []
  const folder = readFolder(clientRoot)
  return ['--client-root', folder && granted(security.assertPathAllowed(folder, 'pipeline-client-root')).path]
}

/**
 * Throws unless a folder is strictly inside another, also once links are followed: it will be passed to a script or
 * deleted.
 */
export function requireInside(
  security: HostSecurity,
  { parent, child, operation, reason }: { parent: string; child: string; operation: string; reason: string },
): void {
  const resolved = security.policy.resolveAbsolutePath(child)
  const inside =
    resolved.ok &&
    security.isPathInside(parent, resolved.path) &&
    security.isPathInside(realPathOf(parent), realPathOf(resolved.path))
  if (!inside) throw new Error(security.denySecurityOperation(operation, child, reason).error)
}
