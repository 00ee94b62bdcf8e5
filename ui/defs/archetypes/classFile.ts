import type { ArchetypeCatalogEntry, AttribTable, ModTable } from '#ui/records/archetypes/stockClass.ts'
import { GENERATED_HEADER } from '../text/defText.ts'
import { formatAttribTableRow, formatClassHeaderLine, formatTableValues } from './classLines.ts'

/** The names of all entries: first those in `order`, then the others. */
export const inOrder = (order: readonly string[], entries: object) =>
  [...new Set([...order, ...Object.keys(entries)])].filter(name => Object.hasOwn(entries, name))

const headerLines = ({ header, headerOrder, headerQuoted }: ArchetypeCatalogEntry) =>
  inOrder(headerOrder, header).map(key => formatClassHeaderLine(key, header[key] ?? '', headerQuoted[key]))

const attribTableLines = (name: string, table: AttribTable) => [
  '',
  `\t${name}`,
  '\t{',
  ...Object.entries(table).map(([attribute, values]) => formatAttribTableRow(attribute, values)),
  '\t}',
]

const modTableLines = ({ name, values }: ModTable) => [
  '\tModTable',
  '\t{',
  `\t\tName "${name}"`,
  `\t\tvalues ${formatTableValues(values)}`,
  '\t}',
]

/** Writes a whole class file, with the header and every table. Without the tables, a server can't use the class. */
export function writeClassDef(entry: ArchetypeCatalogEntry): string {
  const { attribTables, attribTableOrder, modTables } = entry
  const lines = [
    GENERATED_HEADER,
    'Class',
    '{',
    ...headerLines(entry),
    '',
    ...inOrder(attribTableOrder, attribTables).flatMap(name => attribTableLines(name, attribTables[name] ?? {})),
    ...modTables.flatMap(modTableLines),
    '}',
    '',
  ]
  return lines.join('\n')
}
