/** Data that some pages need before they can be shown. It is loaded when the first of them opens. */

export const loadAnimationCatalog = async () =>
  (await import('#ui/reference/animations/animationCatalog.ts')).loadAnimationCatalog()

export const loadArchetypeCatalog = async () =>
  (await import('#ui/reference/archetypeCatalog.ts')).loadArchetypeCatalog()

export const loadReferenceIndex = async () =>
  (await import('#ui/reference/library/referenceEntries.ts')).loadReferenceIndex()

export const loadStarterExamples = async () =>
  (await import('#ui/reference/library/starterExamples.ts')).loadStarterExamples()

export const loadStockPowerPaths = async () => (await import('#ui/reference/stockPowerPaths.ts')).loadStockPowerPaths()
