import { plainValue, otherNamesOf, quotedLike } from './lineValues.ts'
import { pairItems } from './pairItems.ts'
import type { DefItem, DefPart } from './readItems.ts'
import { editedText, indentOf, insertBefore, insertLines, removeText, type TextEdit } from './textEdits.ts'

/** Whether two texts by the same writer mean the same. */
export type SameText = (before: string, after: string) => boolean

const textOfItem = ({ text }: DefPart, { start, end }: DefItem) => text.slice(start, end)
const valueOf = ({ text }: DefPart, { valueStart, valueEnd }: DefItem) => text.slice(valueStart, valueEnd)

function byKey({ items }: DefPart): ReadonlyMap<string, DefItem[]> {
  const keys = new Map<string, DefItem[]>()
  for (const item of items) {
    const known = keys.get(item.key)
    if (known) known.push(item)
    else keys.set(item.key, [item])
  }
  return keys
}

/** An item with those of the same key inside it: readers count modifiers inside others as the power's own. */
const withInner = (item: DefItem): DefItem[] => [
  item,
  ...(item.inside?.items ?? []).filter(({ key }) => key === item.key).flatMap(withInner),
]

/**
 * Finds the edits that bring an imported text up to date. `source` is that text, `before` is what our writer makes of
 * the record as it was imported, and `after` what it makes of it now. Whatever the writer leaves out or makes up is the
 * same in both, so it changes nothing in the source.
 *
 * @param isOtherText Whether the source is another text than the one that `before` was made from. It may lack a named
 * block, such as the entry of a power, that is changed: that change is left out.
 */
export function changeItems(
  source: DefPart,
  before: DefPart,
  after: DefPart,
  isSameText: SameText,
  isOtherText = false,
): TextEdit[] {
  const sourceItems = byKey(source)
  const itemsBefore = byKey(before)
  const itemsAfter = byKey(after)
  const keys = new Set([...itemsAfter.keys(), ...itemsBefore.keys()])

  const isSame = (was: DefItem, is: DefItem): boolean => {
    if (isSameText(textOfItem(before, was), textOfItem(after, is))) return true
    if (was.key !== is.key || !isSameText(valueOf(before, was), valueOf(after, is))) return false
    const [inner, others] = [was.inside?.items ?? [], is.inside?.items ?? []]
    return inner.length === others.length && inner.every((item, index) => isSame(item, others[index] ?? item))
  }

  /** Whether two blocks say the same in their first line, such as the entries of one power in a list. */
  const isNamesake = (was: DefItem, is: DefItem) =>
    is.inside !== undefined && valueOf(after, is) !== '' && isSameText(valueOf(before, was), valueOf(after, is))

  const isNamed = (was: DefItem) => was.inside !== undefined && valueOf(before, was) !== ''

  /** Whether nothing changed under a key. Some writers move a changed line to another key. */
  const isUnchanged = (key: string) => {
    const [written, now] = [itemsBefore.get(key) ?? [], itemsAfter.get(key) ?? []]
    return written.length === now.length && written.every((was, index) => isSame(was, now[index] ?? was))
  }

  const presentItems = (key: string): readonly DefItem[] => {
    const isFree = (name: string) => sourceItems.has(name) && isUnchanged(name)
    return sourceItems.get(key) ?? sourceItems.get(otherNamesOf(key).find(isFree) ?? '') ?? []
  }

  /** Finds the item of the source that each written item came from. */
  const originsOf = (items: readonly DefItem[], written: readonly DefItem[]): readonly (DefItem | undefined)[] => {
    const all = items.length < written.length ? items.flatMap(withInner) : items
    const isByName = isOtherText && written.every(isNamed)
    if ((all.length === written.length && !isByName) || written.length === 0) return all
    const free = new Set(all)
    return written.map(item => {
      const said = plainValue(valueOf(before, item) || textOfItem(before, item))
      const origin = [...free].findLast(one => plainValue(valueOf(source, one) || textOfItem(source, one)) === said)
      if (origin) free.delete(origin)
      return origin
    })
  }

  const rewrite = (origin: DefItem, was: DefItem | undefined, is: DefItem): TextEdit[] => {
    const [there, once, now] = [origin.inside, was?.inside, is.inside]
    const value = quotedLike(valueOf(source, origin), valueOf(after, is))
    if (!there && !now) {
      const gap = origin.valueStart === origin.end ? ' ' : ''
      return [{ start: origin.valueStart, end: origin.valueEnd, text: gap + value }]
    }
    if (!there || !once || !now) return [{ start: origin.start, end: origin.end, text: textOfItem(after, is) }]
    const header =
      was && valueOf(before, was) !== valueOf(after, is)
        ? [{ start: origin.valueStart, end: origin.valueEnd, text: value }]
        : []
    return [...header, ...changeItems(there, once, now, isSameText, isOtherText)]
  }

  /** The item to insert a new one after: the nearest one above it that the source has too. */
  const neighbourOf = (item: DefItem) => {
    const above = after.items.slice(0, after.items.indexOf(item)).toReversed()
    if (item.inside) return source.items.at(-1)
    return above.flatMap(({ key }) => presentItems(key).findLast(({ inside }) => !inside) ?? [])[0]
  }

  /** Inserts an item after the last one of its key, before the first one, or where the writer has it. */
  const insert = (item: DefItem, behind: DefItem | undefined, first: DefItem | undefined) => {
    const lines = indentOf(after.text, item.start) + textOfItem(after, item)
    if (!behind && first) return insertBefore(source.text, first.start, item.inside ? `${lines}\n` : lines)
    const end = (behind ?? neighbourOf(item))?.end ?? source.start
    return insertLines(source.text, end, item.inside ? `\n${lines}` : lines)
  }

  const changesOfKey = (key: string): TextEdit[] => {
    const [written, now, items] = [itemsBefore.get(key) ?? [], itemsAfter.get(key) ?? [], presentItems(key)]
    if (isUnchanged(key)) return []

    const isNewKey = written.length === 0
    const pairs = isNewKey ? now.map((_, index) => index) : pairItems(written, now, isSame, isNamesake)
    const origins = originsOf(items, written)
    const kept = pairs.map(place => (place === undefined ? undefined : origins[place]))
    const places = kept.filter(item => item !== undefined).toSorted((one, other) => one.start - other.start)
    // A form shows one field even where the source has its line twice, so emptying the field removes both lines.
    const gone = (isNewKey || now.length === 0 ? items : origins).filter(item => item && !kept.includes(item))

    const edits = gone.flatMap(item => (item ? removeText(source.text, item.start, item.end) : []))
    let behind: DefItem | undefined
    let next = 0
    for (const [index, item] of now.entries()) {
      const was = written[pairs[index] ?? -1]
      const isKept = was !== undefined && isSame(was, item)
      const origin = kept[index]
      if (!origin) {
        const isLeftOut = isOtherText && was !== undefined && isNamed(was)
        if (!isKept && !isLeftOut) edits.push(insert(item, behind, places[0]))
        continue
      }
      const changes = isKept ? [] : rewrite(origin, was, item)
      const place = places[next++] ?? origin
      if (place === origin) edits.push(...changes)
      else edits.push({ ...place, text: editedText(source.text, changes, origin.start, origin.end) })
      behind = place
    }
    return edits
  }

  return [...keys].flatMap(changesOfKey)
}
