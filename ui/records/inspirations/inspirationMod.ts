/*
 * Defines the shape of one effect and the two ways to get a complete one. `makeInspirationMod`
 * fills up fields that the program's own code sets, and `normalizeInspirationMod` reads a value of
 * unknown origin field by field. Both take what is missing from `INSPIRATION_MOD_DEFAULTS`.
 */
import { fieldsOf, textOf, textsOf, toNumberOr } from '../looseValue.ts'

/**
 * An effect of an inspiration. A field that is null has no line in the file, which means something else to the game
 * than 0.
 */
export interface InspirationAttribMod {
  name: string
  table: string
  aspect: string
  attrib: string
  target: string
  scale: number | null
  type: string
  allowStrength: string
  allowResistance: string
  delay: number | null
  duration: number | null
  magnitude: number | null
  period: number | null
  chance: number | null
  nearGround: string
  cancelOnMiss: string
  stackType: string
  continuingFX: string
  requires: string
  keepThroughDeath: string
  /** Lines and blocks of an imported effect that have no field of their own. */
  otherLines?: string[]
}

/**
 * A change here reaches every built effect that does not set the field, and also stored effects
 * that lack it. The attribute is empty on purpose of the check: `checkMods` reports an effect that
 * never got one.
 */
export const INSPIRATION_MOD_DEFAULTS: Readonly<InspirationAttribMod> = {
  name: 'Ones',
  table: 'Melee_Ones',
  aspect: 'kCur',
  attrib: '',
  target: 'kSelf',
  scale: 1,
  type: 'kMagnitude',
  allowStrength: 'kFalse',
  allowResistance: 'kFalse',
  delay: 0,
  duration: 0,
  magnitude: 1,
  period: 0,
  chance: 1,
  nearGround: 'kFalse',
  cancelOnMiss: 'kFalse',
  stackType: 'kStack',
  continuingFX: '',
  requires: '',
  keepThroughDeath: '',
}

/**
 * A null in `fields` replaces the default, which is how a builder leaves a line out. A field set
 * to `undefined` would replace it too, so leave such a field away.
 */
export const makeInspirationMod = (fields: Partial<InspirationAttribMod> = {}): InspirationAttribMod => ({
  ...INSPIRATION_MOD_DEFAULTS,
  ...fields,
})

/**
 * Gives the names of the fields whose type fits `V`, so that `text` and `number` below accept only
 * matching fields. The `-?` keeps `undefined` from the optional `otherLines` out of the result.
 */
type FieldOf<V> = {
  [F in keyof InspirationAttribMod]-?: InspirationAttribMod[F] extends V ? F : never
}[keyof InspirationAttribMod]

/**
 * Copies known fields only, so anything else in the value is dropped. `otherLines` is left out
 * when it is empty.
 */
export function normalizeInspirationMod(value: unknown): InspirationAttribMod {
  const given = fieldsOf(value)
  const otherLines = textsOf(given.otherLines)
  // Null and missing text get the default, but an empty text stays empty.
  const text = (field: FieldOf<string>) => textOf(given[field] ?? INSPIRATION_MOD_DEFAULTS[field])
  // Null must be caught first, because it means "no line" and not "use the default". Of the
  // others, an empty scale becomes 1 and the text "0.5" becomes the number 0.5.
  const number = (field: FieldOf<number | null>) =>
    given[field] === null ? null : toNumberOr(given[field], INSPIRATION_MOD_DEFAULTS[field])
  return {
    name: text('name'),
    table: text('table'),
    aspect: text('aspect'),
    attrib: text('attrib'),
    target: text('target'),
    scale: number('scale'),
    type: text('type'),
    allowStrength: text('allowStrength'),
    allowResistance: text('allowResistance'),
    delay: number('delay'),
    duration: number('duration'),
    magnitude: number('magnitude'),
    period: number('period'),
    chance: number('chance'),
    nearGround: text('nearGround'),
    cancelOnMiss: text('cancelOnMiss'),
    stackType: text('stackType'),
    continuingFX: text('continuingFX'),
    requires: text('requires'),
    keepThroughDeath: text('keepThroughDeath'),
    ...(otherLines.length > 0 && { otherLines }),
  }
}
