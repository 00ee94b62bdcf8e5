let canonical: typeof import('./canonicalPowers.ts') | undefined

/**
 * Loads the paths of all stock powers, a large list. Pages whose checks need it load it together with their own code.
 */
export async function loadStockPowerPaths(): Promise<void> {
  const loading = await import('./canonicalPowers.ts')
  await loading.loadCanonicalPowers()
  canonical = loading
}

/** Whether the game has a power with that path, in any letter case. */
export function isStockPowerPath(path: string): boolean {
  if (!canonical) throw new Error('The stock powers are not loaded.')
  return canonical.isCanonicalPowerPath(path)
}
