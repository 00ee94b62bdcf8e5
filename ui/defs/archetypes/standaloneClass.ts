/*
 * Writes a class file from the record alone. Each row names a key and a list of sources;
 * `firstValue` formats these and takes the first that isn't empty, and `writeField` makes a line
 * of it or leaves the key out. Quoted rows come first, then bare ones, then the unknown fields
 * carried along from an import, sorted by key. The result holds both the file's name and its
 * content.
 */
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { writeLine } from '../text/blockRows.ts'
import { GENERATED_HEADER, joinCommaList, quoteDefString } from '../text/defText.ts'
import { sortKeys } from '../text/sortedFields.ts'
import { classNameOf, classStemOf } from './archetypeNames.ts'

type Archetype = Loose<ArchetypeRecord>

/** A field and the possible sources of its value. The first one that isn't empty counts. */
type ClassRow = readonly [key: string, sources: (archetype: Archetype) => readonly unknown[]]

/**
 * The order here is the order in the file. Texts for players fall back from the specific field to
 * the description and then to the display name, so a record with only a description uses it for
 * both helps.
 */
const QUOTED_ROWS: readonly ClassRow[] = [
  ['Name', archetype => [classStemOf(archetype)]],
  ['DisplayName', ({ displayName, name }) => [displayName, name]],
  [
    'DisplayShortHelp',
    ({ displayShortHelp, description, displayName }) => [displayShortHelp, description, displayName],
  ],
  ['DisplayHelp', ({ displayHelp, description, displayName }) => [displayHelp, description, displayName]],
  ['PrimaryCategory', ({ primaryCategory }) => [primaryCategory]],
  ['SecondaryCategory', ({ secondaryCategory }) => [secondaryCategory]],
  ['PowerPoolCategory', ({ powerPoolCategory }) => [powerPoolCategory, 'Pool']],
  ['Icon', archetype => [archetype.icon, `${classNameOf(archetype)}.tga`]],
]

/** Reads a field that imported records may have under the file's key, which begins with a capital letter. */
const eitherCase =
  (key: string, ...others: unknown[]) =>
  (archetype: Archetype) => {
    // For `AllowedOrigins` this looks at `allowedOrigins`, then `AllowedOrigins`, and last at the
    // defaults in `others`.
    const fields = fieldsOf(archetype)
    return [fields[key.charAt(0).toLowerCase() + key.slice(1)], fields[key], ...others]
  }

/**
 * These values are written without quotes. A row whose sources are all empty and that has no
 * default, such as `DamageScale`, gets no line.
 */
const BARE_ROWS: readonly ClassRow[] = [
  ['AllowedOrigins', eitherCase('AllowedOrigins')],
  ['SpecialRestrictions', eitherCase('SpecialRestrictions')],
  ['ConnectHpAndStatus', eitherCase('ConnectHpAndStatus', true)],
  ['AttribBase', eitherCase('AttribBase')],
  ['AttribMinTable', eitherCase('AttribMinTable')],
  ['AttribMaxTable', eitherCase('AttribMaxTable')],
  ['AttribCurTable', eitherCase('AttribCurTable')],
  ['AttribStrengthTable', eitherCase('AttribStrengthTable')],
  ['HitPoints', ({ hitPoints }) => [hitPoints, 100]],
  ['MaxHitPoints', ({ maxHitPoints }) => [maxHitPoints, 2400]],
  ['DamageScale', ({ damageScale }) => [damageScale]],
  ['ResistanceScale', ({ resistanceScale }) => [resistanceScale]],
  ['DefenseScale', ({ defenseScale }) => [defenseScale]],
]

/**
 * Flags become 1 or 0. As `0` is a text that isn't empty, a `connectHpAndStatus` of false is kept
 * and doesn't give way to the default of true.
 */
function formatValue(value: unknown): string {
  if (Array.isArray(value)) return joinCommaList(value)
  return typeof value === 'boolean' ? String(Number(value)) : textOf(value).trim()
}

const firstValue = (values: readonly unknown[]) => values.map(formatValue).find(text => text !== '')

function writeField(key: string, text: string | undefined): string {
  return text ? writeLine(key, text, { keyWidth: 20 }) : ''
}

/** Writes the class file of an archetype without a stock class. It has the fields of the record, but no tables. */
export function writeStandaloneClassDef(archetype: Archetype): ExportFile {
  const stem = classStemOf(archetype)
  // A record without extras simply has no such fields.
  const carried = archetype.extras?.unknownTopLevelFields ?? {}
  const lines = [
    ...QUOTED_ROWS.map(([key, sources]) => {
      // Undefined has to pass by `quoteDefString`, so that `writeField` can still tell that there
      // is no value and omit the line.
      const text = firstValue(sources(archetype))
      return writeField(key, text && quoteDefString(text))
    }),
    ...BARE_ROWS.map(([key, sources]) => writeField(key, firstValue(sources(archetype)))),
    ...sortKeys(Object.keys(carried)).map(key => writeField(key, formatValue(carried[key]))),
  ]
  // The stem serves as file name, block header and `Name` line, so the three agree. The lines are
  // joined with nothing between them, so each must bring its own line break.
  return { filename: `${stem}.def`, content: `${GENERATED_HEADER}\nClass ${stem}\n{\n${lines.join('')}}\n` }
}
