import { fieldsOf, textOf, textsOf } from '#ui/records/looseValue.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { locateDefBlock } from '../text/defBlocks.ts'

/** The powersets that a category lists. */
function listedIn(categories: string, category: string): string[] {
  const body = category && locateDefBlock(categories, 'PowerCategory', category)?.body
  const paths = (body || '').matchAll(/^[^\S\r\n]*PowerSets\s+"?([^\s"]+)/gim)
  return Array.from(paths, ([, path = '']) => lastPathSegment(path))
}

/** Adds the powersets of an imported class. Its class file doesn't list them, but the files of its categories do. */
export function withListedPowersets(archetype: object, categories: string): object {
  const { primaryCategory, secondaryCategory, primaryPowersets, secondaryPowersets } = fieldsOf(archetype)
  const setsOf = (known: unknown, category: unknown) =>
    textsOf(known).length > 0 ? known : listedIn(categories, textOf(category))
  return {
    ...archetype,
    primaryPowersets: setsOf(primaryPowersets, primaryCategory),
    secondaryPowersets: setsOf(secondaryPowersets, secondaryCategory),
  }
}
