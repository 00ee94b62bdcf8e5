import { POWERSET_ENTRY_KEYS } from '../text/sortedFields.ts'
import type { DefItem, DefPart } from './readItems.ts'

const ENTRY_KEYS: ReadonlySet<string> = new Set(POWERSET_ENTRY_KEYS.map(key => key.toLowerCase()))

/**
 * Groups the lines of a powerset by power, below the line that names the power, since each power has the same keys.
 * Other lines that follow after an empty line belong to the set itself.
 */
export function groupEntries({ text, items, start }: DefPart): DefPart {
  const grouped: DefItem[] = []
  let about: DefItem[] | undefined
  let end = start
  for (const item of items) {
    const entry = grouped.at(-1)
    const isApart = /\n\s*\n/.test(text.slice(end, item.start))
    end = item.end
    if (item.key === 'powers') {
      about = []
      grouped.push({ ...item, inside: { text, items: about, start: item.valueEnd } })
    } else if (about && entry && !item.inside && (ENTRY_KEYS.has(item.key) || !isApart)) {
      about.push(item)
      grouped[grouped.length - 1] = { ...entry, end }
    } else {
      about = undefined
      grouped.push(item)
    }
  }
  return { text, items: grouped, start }
}
