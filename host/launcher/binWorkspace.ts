import { join } from 'node:path'
import { readText } from '../answer.ts'
import type { HostSecurity } from '../hostSecurity.ts'
import { realPathOf } from '../realPath.ts'

/** The folder of an Ouroboros installation in which content is binned. */
export const binRootOf = (ouroRoot: string) => join(ouroRoot, 'i2401-bin-server-develop')

export const deployBackupsOf = (ouroRoot: string) => join(binRootOf(ouroRoot), 'backups')

export const quarantineRootOf = (ouroRoot: string) => join(binRootOf(ouroRoot), '_tessmark-quarantine')

/** Reads a folder that the user entered, without the quotes that file managers add to a copied path. */
export const readFolder = (value: unknown): string => readText(value).replaceAll('"', '').trim()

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
