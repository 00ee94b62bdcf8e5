/** What the measurement of references loads into the page. */
export { scanReferences } from '#ui/tools/references/scanReferences.ts'
export { loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'
