import type { ArchetypeCatalogEntry, AttribTable, ModTable } from '#ui/records/archetypes/stockClass.ts'
import { GENERATED_HEADER } from '../text/defText.ts'
import { formatAttribTableRow, formatClassHeaderLine, formatTableValues } from './classLines.ts'

/** The names that have an entry: first those in order, then the others as they were added. */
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

/** A whole class file: the header and every table. A class without its tables is of no use to a server. */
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
