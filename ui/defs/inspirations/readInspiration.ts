import { capitalized } from '#ui/records/capitalized.ts'
import type { Inspiration } from '#ui/records/inspirations/inspiration.ts'
import {
  INSPIRATION_MOD_DEFAULTS,
  type InspirationAttribMod,
  normalizeInspirationMod,
} from '#ui/records/inspirations/inspirationMod.ts'
import { baseTierOfSet, getInspirationTier } from '#ui/records/inspirations/inspirationTiers.ts'
import { fieldsOf, toNumberOr } from '#ui/records/looseValue.ts'
import { blockFields, helpForPlayers, nameForPlayers } from '../text/blockFields.ts'
import { lastPathSegment } from '../text/categoryKey.ts'
import { stripLineComments } from '../text/defComments.ts'
import { formatUnknownFieldValue, splitCommaList } from '../text/defText.ts'
import { findPowerBlock } from '../text/findNamedBlock.ts'
import { unusualLines } from '../text/otherLines.ts'
import { carriedTexts } from '../text/sortedFields.ts'
import { isAttribMod, splitBody } from '../text/splitBody.ts'
import { readModifiers } from '../text/unknownBlocks.ts'
import { USUAL_INSPIRATION_LINES } from './inspirationBlock.ts'

const MOD_KEYS: ReadonlySet<string> = new Set(Object.keys(INSPIRATION_MOD_DEFAULTS).map(capitalized))

/** Whether there is a word in place of a number, which a number box can't show. */
const isWord = (field: string, value: unknown) =>
  typeof fieldsOf(INSPIRATION_MOD_DEFAULTS)[field] === 'number' && toNumberOr(value, undefined) === undefined

/** An effect without any lines. Its numbers are null, because a missing line isn't the same as 0 to the game. */
const NO_LINES = Object.fromEntries(
  Object.entries(INSPIRATION_MOD_DEFAULTS).map(([field, usual]) => [field, typeof usual === 'number' ? null : '']),
)

function readMods(body: string): InspirationAttribMod[] {
  return readModifiers(body).map(({ fields, extras: { unknownBlocks = [] } }) => {
    const present = Object.keys(INSPIRATION_MOD_DEFAULTS).filter(field => Object.hasOwn(fields, capitalized(field)))
    const words = present.filter(field => isWord(field, fields[capitalized(field)]))
    const given = present
      .filter(field => !words.includes(field))
      .map(field => [field, formatUnknownFieldValue(fields[capitalized(field)]) ?? ''])
    const others = [...words.map(capitalized), ...Object.keys(fields).filter(key => !MOD_KEYS.has(key))]
    const otherLines = [
      ...others.flatMap(key => carriedTexts(key, fields[key]).map(text => `${key} ${text}`)),
      ...unknownBlocks,
    ]
    return normalizeInspirationMod({ ...NO_LINES, ...Object.fromEntries(given), otherLines })
  })
}

/** The tier and the powerset from a path. The set's name stays empty if it is the usual one of the tier. */
function placeOf(path: string) {
  const [, setName = '', name] = path.split('.')
  const tier = getInspirationTier(baseTierOfSet(setName)).key
  return { tier, setName: name === undefined || setName === tier ? '' : setName }
}

/** The keys whose values follow from other fields. */
const DERIVED_KEYS = [
  'Name',
  'Type',
  'EntsAffected',
  'EntsAutoHit',
  'include',
  'DisplayAttackerHit',
  'DisplayTargetShortHelp',
  'DisplayTargetHelp',
]

/** The modes that disable only this inspiration. The writer adds those that disable all of them. */
function otherModes(modes: string): string[] {
  const own = splitCommaList(modes).filter(
    mode => !/^kDisable_(?:All|Inspiration(?:_(?:Small|Medium|Large))?)$/.test(mode),
  )
  return own.length > 0 ? [`ModesDisallowed ${own.join(', ')}`] : []
}

/** Reads the power of that name, or the first one, as an inspiration with custom effects. */
export function parseInspirationDef(text: string, name?: string | null): Inspiration | undefined {
  const block = findPowerBlock(stripLineComments(text), name)
  if (!block) return undefined

  const { lines, blocks } = splitBody(block.body)
  const { text: read, others } = blockFields(lines)
  const ownName = lastPathSegment(block.name)
  const inspiration: Inspiration = {
    name: ownName,
    displayName: nameForPlayers(read('DisplayName'), ownName, block.name),
    description: helpForPlayers(read('Description'), read('ShortHelp')),
    displayShortHelp: helpForPlayers(read('DisplayShortHelp')),
    displayHelp: helpForPlayers(read('DisplayHelp')),
    icon: read('IconName', 'Icon'),
    effectType: 'custom',
    effectTypes: ['custom'],
    ...placeOf(block.name),
    targetType: /ally|friend/i.test(read('Target')) ? 'Ally' : 'Self',
    scaleOverride: 0,
    secondaryScaleOverride: 0,
    durationOverride: 0,
    visualFX: read('VisualFX'),
    stats: read('Stats'),
    attribMods: readMods(block.body),
  }
  const otherLines = [
    ...otherModes(read('ModesDisallowed')),
    ...unusualLines(others(...DERIVED_KEYS), USUAL_INSPIRATION_LINES),
    ...blocks.filter(lines => !isAttribMod(lines)),
  ]
  return otherLines.length > 0 ? { ...inspiration, extras: { otherLines } } : inspiration
}
