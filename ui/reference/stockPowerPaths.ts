let canonical: typeof import('./canonicalPowers.ts') | undefined

/** Loads the paths of all stock powers, a large list. A page whose checks ask for them waits for it with its own code. */
export async function loadStockPowerPaths(): Promise<void> {
  canonical ??= await import('./canonicalPowers.ts')
}

/** Whether the game has a power of that path, in whatever letter case it is written. */
export function isStockPowerPath(path: string): boolean {
  if (!canonical) throw new Error('The stock powers are not loaded.')
  return canonical.isCanonicalPowerPath(path)
}
