/*
 * Reads the text of a class file into a catalog entry that `writeClassDef` can write again.
 * `splitClass` cuts the lines into header and inner blocks, which then become either attribute
 * tables or `ModTable` entries. Beside the values, the entry keeps the order of keys and tables
 * and which values had quotes.
 */
import type { ArchetypeCatalogEntry, AttribTable, ModTable } from '#ui/records/archetypes/stockClass.ts'
import { keyAndValue } from '../text/keyAndValue.ts'
import { scanLines, unquote } from '../text/scanLines.ts'

interface ClassLines {
  header: string[]
  /** The blocks inside, each with its name and its lines. */
  blocks: { name: string; rows: string[] }[]
}

/** How the made-up class files that come with Tessmark begin. */
const STAND_IN_MARK = '// Made up'

/**
 * Gives undefined unless the line before the first brace begins with the whole word `Class`, so
 * `ClassDef` doesn't count.
 */
function splitClass(text: string): ClassLines | undefined {
  const lines = scanLines(text)
  const open = lines.indexOf('{')
  if (!/^Class\b/i.test(lines[open - 1] ?? '')) return undefined

  const header: string[] = []
  const blocks: ClassLines['blocks'] = []
  for (let at = open + 1; at < lines.length && lines[at] !== '}'; at++) {
    const line = lines[at] ?? ''
    // Only the next line tells a block's name from a header line. Blocks hold plain rows, so the
    // first closing brace ends one.
    if (lines[at + 1] === '{') {
      const end = lines.indexOf('}', at)
      if (end < 0) return undefined
      blocks.push({ name: line, rows: lines.slice(at + 2, end) })
      // The loop's own step then passes over the closing brace, which would otherwise end the
      // class.
      at = end
    } else header.push(line)
  }
  return { header, blocks }
}

/**
 * Empty parts are dropped, as `Number('')` would add a 0: `1, 2,` gives two numbers. Other words
 * become NaN and stay, so that `buildCatalog` can report them.
 */
const readNumbers = (value: string) => value.split(/[\s,]+/).flatMap(part => (part ? Number(part) : []))

const readTable = (rows: readonly string[]): AttribTable =>
  Object.fromEntries(rows.map(keyAndValue).map(([attribute, values]) => [attribute, readNumbers(values)]))

/**
 * Keys match in any case. Without a `values` line the list is empty, which `buildCatalog` reports
 * as 0 values.
 */
function readModTable(rows: readonly string[]): ModTable {
  const fields = new Map(rows.map(keyAndValue).map(([key, value]) => [key.toLowerCase(), value]))
  return { name: unquote(fields.get('name') ?? ''), values: readNumbers(fields.get('values') ?? '') }
}

/** Reads a whole class file as an entry of the catalog. `id` is the name of the file without its extension. */
export function readClassFile(id: string, text: string): ArchetypeCatalogEntry | undefined {
  const parts = splitClass(text)
  if (!parts) return undefined
  const header = parts.header.map(keyAndValue)
  const fields = Object.fromEntries(header.map(([key, value]) => [key, unquote(value)]))
  const isModTable = ({ name }: { name: string }) => name.toLowerCase() === 'modtable'
  const tables = parts.blocks.filter(block => !isModTable(block))
  return {
    id,
    displayName: (fields.Name ?? id).replace(/^Class_/, '').replaceAll('_', ' '),
    faction: id.startsWith('V_') ? 'Villain' : 'Hero',
    header: fields,
    headerOrder: header.map(([key]) => key),
    headerQuoted: Object.fromEntries(header.map(([key, value]) => [key, unquote(value) !== value])),
    attribTables: Object.fromEntries(tables.map(({ name, rows }) => [name, readTable(rows)])),
    attribTableOrder: tables.map(({ name }) => name),
    modTables: parts.blocks.filter(isModTable).map(({ rows }) => readModTable(rows)),
    ...(text.startsWith(STAND_IN_MARK) && { isStandIn: true }),
  }
}
