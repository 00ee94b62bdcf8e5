/*
 * Finds the errors and warnings to show for an inspiration whose fields may still hold anything.
 * `checkInspiration` reports the failed family rules first, then the warnings about a pair, then
 * the effects that lack an attribute or aspect. For a pair it builds the effects of both families
 * and compares what they change. Nothing in the record is altered.
 */
import { type EditorValidationIssue, error, type Fields, isSet, warning } from '../checks/editorCheck.ts'
import { findDualInspirationPair, INSPIRATION_EFFECT_FAMILIES } from '../inspirations/inspirationFamilies.ts'
import { getInspirationTier, INSPIRATION_TIER_INFO } from '../inspirations/inspirationTiers.ts'
import { fieldsOf, textOf } from '../looseValue.ts'
import { MAX_INSPIRATION_FAMILIES } from './inspiration.ts'

const modsOf = ({ attribMods }: Fields): Fields[] => (Array.isArray(attribMods) ? attribMods.map(fieldsOf) : [])

/**
 * A list counts even when it is empty, so that the rule for an empty selection can report it. The
 * single `effectType` is read only if there is no list.
 */
function familiesOf({ effectTypes, effectType }: Fields): string[] {
  if (Array.isArray(effectTypes)) return effectTypes.map(textOf)
  return isSet(effectType) ? [textOf(effectType)] : []
}

/** Returns the attributes that an effect changes, as `<aspect>:<attrib>`. */
function changesOf(family: string, inspiration: Fields): string[] {
  // An effect without an aspect is compared as `kCur`, although `checkMods` also reports the
  // missing aspect.
  if (family === 'custom')
    return modsOf(inspiration).map(({ aspect, attrib }) => `${textOf(aspect) || 'kCur'}:${textOf(attrib)}`)

  const effect = INSPIRATION_EFFECT_FAMILIES.find(({ key }) => key === family)
  const { key: tier } = getInspirationTier(inspiration.tier)
  // Only the aspect and attribute of the result are used, so the family's own values are good
  // enough. If no family has this key, the optional call skips its arguments too, and the list
  // stays empty.
  const mods = effect?.buildMods(
    tier,
    effect.tierScales[tier],
    effect.tierDurations[tier],
    effect.tierSecondaryScales?.[tier] ?? 0,
  )
  return (mods ?? []).map(({ aspect, attrib }) => `${aspect}:${attrib}`)
}

function checkPair([first = '', second = '']: readonly string[], inspiration: Fields): EditorValidationIssue[] {
  const others = new Set(changesOf(second, inspiration))
  // The sets remove repeats, since most effects also have a bonus copy with the same attribute. A
  // key that ends in a colon comes from an effect without an attribute, and two of those are no
  // clash.
  const shared = [...new Set(changesOf(first, inspiration))].filter(key => others.has(key) && !key.endsWith(':'))
  // Names three attributes at most. Small Break Free with Mez Protection shares six, so the text
  // lists `kCur:kSleep`, `kCur:kHeld` and `kCur:kStun`, then an ellipsis.
  const named = `${shared.slice(0, 3).join(', ')}${shared.length > 3 ? ', …' : ''}`
  return [
    ...(findDualInspirationPair([first, second])
      ? []
      : [
          warning(
            'effectTypes',
            'This pairing is not one of the canonical dual combinations (Endurance+Healing, Defense+Resistance, Accuracy+Damage); families without canonical dual data keep their single-effect mods.',
          ),
        ]),
    ...(shared.length > 0
      ? [
          warning(
            'effectTypes',
            `Both effects modify the same attribute (${named}) — dual-type inspirations never stack the same attribute twice.`,
          ),
        ]
      : []),
  ]
}

const MOD_RULES = [
  ['attrib', 'Attrib is required (e.g., kHeal, kToHit).'],
  ['aspect', 'Aspect is required (e.g., kAbs, kCur, kRes, kStr).'],
] as const

/**
 * The field path counts from 0 and the message from 1, so `attribMods[0].attrib` goes with
 * "AttribMod #1". Text made only of spaces counts as missing.
 */
const checkMods = (inspiration: Fields): EditorValidationIssue[] =>
  modsOf(inspiration).flatMap((mod, index) =>
    MOD_RULES.filter(([field]) => !textOf(mod[field]).trim()).map(([field, message]) =>
      error(`attribMods[${index}].${field}`, `AttribMod #${index + 1}: ${message}`),
    ),
  )

/**
 * A tier that is not set passes. Only one that is set and unknown is an error.
 */
const hasUnknownTier = ({ tier }: Fields) => isSet(tier) && !INSPIRATION_TIER_INFO.some(({ key }) => key === tier)

/**
 * The rules do not depend on each other, and each one that fails adds its own error.
 */
const FAMILY_RULES: readonly (readonly [
  fails: (inspiration: Fields, families: string[]) => boolean,
  field: string,
  message: string,
])[] = [
  [hasUnknownTier, 'tier', 'Tier must be Small, Medium, or Large.'],
  [
    ({ effectTypes }) => Array.isArray(effectTypes) && effectTypes.length === 0,
    'effectTypes',
    'Select at least one effect family.',
  ],
  [
    (_, families) => families.length > MAX_INSPIRATION_FAMILIES,
    'effectTypes',
    `Canonical dual inspirations combine exactly two effects — pick at most ${MAX_INSPIRATION_FAMILIES}.`,
  ],
  [
    (inspiration, families) => families.includes('custom') && modsOf(inspiration).length === 0,
    'attribMods',
    'Custom effect type needs at least one AttribMod.',
  ],
]

export function checkInspiration(inspiration: Fields): EditorValidationIssue[] {
  const families = familiesOf(inspiration)
  return [
    ...FAMILY_RULES.filter(([fails]) => fails(inspiration, families)).map(([, field, message]) =>
      error(field, message),
    ),
    ...(families.length === 2 ? checkPair(families, inspiration) : []),
    ...checkMods(inspiration),
  ]
}
