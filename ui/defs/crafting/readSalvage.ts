/*
 * Turns the text of salvage files into records, line by line. A header starts a fresh map of
 * fields, lines at brace depth one fill it, and the brace that brings the depth back to zero makes
 * it a record.
 */
import { newSalvage, SALVAGE_KNOWN_FIELDS, type SalvageRecord } from '#ui/records/crafting/salvage.ts'
import { isHeader, scanLines, splitLine, unquote } from '../text/scanLines.ts'

const KNOWN: ReadonlySet<string> = new Set(SALVAGE_KNOWN_FIELDS)

function salvageOf(fields: ReadonlyMap<string, string>): SalvageRecord {
  const salvage = newSalvage()
  for (const field of SALVAGE_KNOWN_FIELDS) salvage[field] = fields.get(field) ?? ''
  // `Object.fromEntries` creates own properties, so even a key like `__proto__` is kept as data.
  salvage.unknownTopLevelFields = Object.fromEntries([...fields].filter(([key]) => !KNOWN.has(key)))
  return salvage
}

/** Reads every closed `Salvage` block. */
export function parseSalvageDefs(text: string): SalvageRecord[] {
  const found: SalvageRecord[] = []
  let fields: Map<string, string> | undefined
  let depth = 0
  for (const line of scanLines(text)) {
    if (isHeader(line, 'Salvage')) {
      // Whatever a block still open had gathered is dropped here.
      fields = new Map()
      depth = 0
    } else if (line === '{') depth++
    else if (line === '}') {
      if (--depth !== 0 || !fields) continue
      found.push(salvageOf(fields))
      fields = undefined
    } else if (fields && depth === 1) {
      const { key, value } = splitLine(line)
      // Unknown values keep their quotes, because they are written back unchanged.
      fields.set(key, KNOWN.has(key) ? unquote(value) : value)
    }
  }
  return found
}
