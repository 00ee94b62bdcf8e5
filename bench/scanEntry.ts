/** The module that `references.bench.ts` loads into the page. */
export { scanReferences } from '#ui/tools/references/scanReferences.ts'
export { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
