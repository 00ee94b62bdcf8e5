/*
 * Checks the text of a generated class file and returns its faults as issues. `validateClassDef`
 * finds the definition block first and stops when there is none, because the later checks read the
 * block's body. It then gathers name mismatches, missing fields and tables, wrong row lengths and
 * unsupported origins into one list, so that a single run reports them together.
 * `validateModTableRows` needs just a body and keeps no state between calls.
 */
import { splitCommaList } from '#ui/defs/text/defText.ts'
import { ARCHETYPE_ORIGINS } from '#ui/records/archetypes/archetype.ts'
import { LEVEL_COUNT } from '#ui/records/archetypes/levelCurves.ts'
import { CLASS_DEF_ATTRIBUTE_TABLES, LEVEL_CURVE_MAX_TABLES } from '#ui/records/archetypes/stockClass.ts'
import { collectBlockFieldNames, findDefBlock, readFirstFieldValue } from '../defProbes.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

/**
 * The slice takes tables by position, so reordering `CLASS_DEF_ATTRIBUTE_TABLES` changes which of
 * them are required here.
 */
const CLASS_DEF_REQUIRED_FIELDS: readonly string[] = [
  'Name',
  'DisplayName',
  'DisplayShortHelp',
  'DisplayHelp',
  'PrimaryCategory',
  'SecondaryCategory',
  'PowerPoolCategory',
  'AllowedOrigins',
  // All tables but the curves of diminishing returns. A missing one is also reported as a table.
  ...CLASS_DEF_ATTRIBUTE_TABLES.slice(0, 8),
]

const STRUCTURE = 'Archetype Structure'
const NAMING = 'Archetype Naming'

/** Checks that each row with a value for every level has exactly that many values. */
export function validateModTableRows(body: string, fileName: string): ValidationIssue[] {
  const issues: ValidationIssue[] = []
  // Rows of a curve table pass their attribute as `field`; ModTable rows have none, and the issue
  // then gets no `field` key at all.
  const checkCount = (row: string, values: string, field?: string) => {
    const { length } = splitCommaList(values)
    const message = `${row} has ${length} values; expected exactly ${LEVEL_COUNT}.`
    if (length !== LEVEL_COUNT)
      issues.push(makeIssue('error', STRUCTURE, message, { fileName, ...(field && { field }) }))
  }

  // The table whose rows are being read; empty outside of one, so that lines elsewhere in the body
  // are never counted.
  let table = ''
  for (const line of body.split('\n').map(text => text.trim())) {
    if (line === '}') table = ''
    else if (line === 'ModTable' || LEVEL_CURVE_MAX_TABLES.includes(line)) table = line
    else if (table && !line.startsWith('//')) {
      // A line without both a word and a value, such as the opening brace, leaves both strings
      // empty and passes uncounted.
      const [, word = '', values = ''] = /^(\w+)\s+(\S.*)$/.exec(line) ?? []
      if (table === 'ModTable') {
        // Other ModTable lines, such as its name, hold no row of levels. In a curve table a comma
        // marks such a row, so a single value isn't counted.
        if (word.toLowerCase() === 'values') checkCount('ModTable values row', values)
      } else if (values.includes(',')) checkCount(`${table}.${word}`, values, word)
    }
  }
  return issues
}

/** Finds what would make the game reject a class file. `stem` is the file's name without its ending. */
export function validateClassDef(text: string, stem: string, fileName: string): ValidationIssue[] {
  const error = (group: string, message: string, field?: string) =>
    makeIssue('error', group, message, { fileName, ...(field && { field }) })
  const block = findDefBlock(text, ['ClassDef', 'Class', 'Archetype'])
  if (!block) return [error(STRUCTURE, 'Class definition block is missing.')]

  const { name: title, body } = block
  // `PC_Blaster` and `V_PC_Blaster` both give `Class_Blaster`; a stem without that prefix stays as
  // it is.
  const className = stem.replace(/^(?:V_)?PC_/, 'Class_')
  // An empty name is no mismatch: a missing Name is already reported as a required field.
  const isOther = (name: string) => ![stem, className, ''].includes(name)
  const name = readFirstFieldValue(body, 'Name')
  const fields = collectBlockFieldNames(body)
  const isMissing = (field: string) => !fields.has(field)
  const strange = splitCommaList(readFirstFieldValue(body, 'AllowedOrigins')).filter(
    origin => !ARCHETYPE_ORIGINS.includes(origin),
  )

  // A check that passes leaves `false` in the list, which the filter at the end removes.
  const issues: (ValidationIssue | false)[] = [
    isOther(title) && error(NAMING, `Top-level class name mismatch. Expected ${stem} or ${className}, found ${title}.`),
    ...CLASS_DEF_REQUIRED_FIELDS.filter(isMissing).map(field =>
      error(STRUCTURE, `Class def is missing required field "${field}".`, field),
    ),
    ...CLASS_DEF_ATTRIBUTE_TABLES.filter(isMissing).map(table =>
      error(STRUCTURE, `Class def is missing attribute table "${table}".`, table),
    ),
    ...validateModTableRows(body, fileName),
    isOther(name) &&
      error(NAMING, `Class Name field mismatch. Expected "${stem}" or "${className}", found "${name}".`, 'Name'),
    strange.length > 0 &&
      error(
        STRUCTURE,
        `AllowedOrigins contains unsupported token(s): ${strange.join(', ')}. Allowed: ${ARCHETYPE_ORIGINS.join(', ')}.`,
        'AllowedOrigins',
      ),
    !/^[^\S\r\n]*ModTable\s*$/im.test(body) &&
      error(STRUCTURE, 'Class def has no ModTable blocks copied from a reference archetype.'),
  ]
  return issues.filter(issue => issue !== false)
}
