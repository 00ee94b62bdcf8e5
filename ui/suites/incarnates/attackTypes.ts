import { splitCommaList } from '#ui/defs/text/defText.ts'

/** The usual tags for attack types, grouped as players would sort them. */
export const ATTACK_TYPE_GROUPS: readonly { title: string; tokens: readonly string[] }[] = [
  { title: 'Delivery Type', tokens: ['kMelee_Attack', 'kRanged_Attack', 'kAOE_Attack'] },
  {
    title: 'Damage Type',
    tokens: [
      'kSmashing_Attack',
      'kLethal_Attack',
      'kFire_Attack',
      'kCold_Attack',
      'kEnergy_Attack',
      'kNegative_Energy_Attack',
      'kPsionic_Attack',
      'kToxic_Attack',
      'kElectric_Attack',
    ],
  },
  { title: 'Special Tags', tokens: ['kDot_Attack', 'kKnockback_Attack', 'kImmobilize_Attack', 'kControl_Attack'] },
]

const KNOWN_ATTACK_TYPES = ATTACK_TYPE_GROUPS.flatMap(({ tokens }) => tokens)

/** Splits the tags of a power into those that the form offers, and others that were typed or imported. */
export function splitAttackTypes(text: string) {
  const tokens = [...new Set(splitCommaList(text))]
  return {
    known: tokens.filter(token => KNOWN_ATTACK_TYPES.includes(token)),
    custom: tokens.filter(token => !KNOWN_ATTACK_TYPES.includes(token)),
  }
}

/** Joins the tags again: known ones first, in the order of the form. */
export const joinAttackTypes = (known: readonly string[], custom: string): string =>
  [...KNOWN_ATTACK_TYPES.filter(token => known.includes(token)), ...splitAttackTypes(custom).custom].join(', ')
