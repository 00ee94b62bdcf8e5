/*
 * Turns a text in one of three forms into an import record of one shape. `parseAnimationSource`
 * tries JSON first, then chooses the effect file reader by the file's ending or by typical keys,
 * and leaves everything else to the definition reader. Each reader puts defaults where the text
 * has no value, so callers needn't know which form was read. The readers differ in which name they
 * prefer: the one in the text, the wanted one or the file's.
 */
import { sanitizeAnimationFileName } from '#ui/records/animations/animationFileName.ts'
import type { AnimationImport, AnimationParticle } from '#ui/records/animations/animationImport.ts'
import { sanitizeIdentifier } from '#ui/records/identifier.ts'
import { importedTextOf } from '#ui/records/importedText.ts'
import { fieldsOf, textOf, toNumberOr } from '#ui/records/looseValue.ts'
import { blockFields, unescapeText } from '../text/blockFields.ts'
import { extractDefBlock } from '../text/defBlocks.ts'
import { stripLineComments } from '../text/defComments.ts'
import { readPfxFields } from './readPfxFields.ts'

const NO_NAME = 'ImportedAnimation'

/**
 * Cuts only the last ending, and a dot in a folder name doesn't count: `a.b.pfx` becomes `a.b`,
 * but `a.b\c` stays whole.
 */
const withoutEnding = (name: string) => name.replace(/\.[^./\\]*$/, '')

/** `BattleAxe_Backhand.pfx` becomes "BattleAxe Backhand". */
const labelOf = (text: string) =>
  withoutEnding(text.trim())
    .replace(/[\s_./\\-]+/g, ' ')
    .trim()

/** Reads the first object of a JSON text. Tessmark's own exports have it in a field `animation`. */
function readJson(text: string): Readonly<Record<string, unknown>> | undefined {
  // Looks at the very first character, so the text must be trimmed before it gets here.
  if (!/^[{[]/.test(text)) return undefined
  try {
    const parsed: unknown = JSON.parse(text)
    // An empty array gives undefined, which the next check turns away like a plain number or text.
    // The caller then tries the other forms.
    const first: unknown = Array.isArray(parsed) ? parsed[0] : parsed
    if (typeof first !== 'object' || first === null) return undefined
    const { animation } = fieldsOf(first)
    return typeof animation === 'object' && animation !== null ? fieldsOf(animation) : fieldsOf(first)
  } catch {
    // A definition may begin with a brace too.
    return undefined
  }
}

/**
 * A duration of 0, or one that isn't a number, becomes 1. The last three fields are spread in only
 * if they have a value, so otherwise their keys are absent rather than undefined.
 */
function fromJson(given: Readonly<Record<string, unknown>>, wantedName: string): AnimationImport {
  const importedText = importedTextOf(given)
  // The name in the JSON comes before the wanted one; in `fromPfx` the wanted name comes first.
  const name = textOf(given.name) || wantedName || NO_NAME
  return {
    name,
    displayName: textOf(given.displayName) || name,
    description: textOf(given.description),
    duration: toNumberOr(given.duration, 0) || 1,
    looping: Boolean(given.looping),
    timing: textOf(given.timing) || 'linear',
    archetype: textOf(given.archetype),
    powerset: textOf(given.powerset),
    power: textOf(given.power),
    powerType: textOf(given.powerType) || 'ranged',
    entityType: textOf(given.entityType) || 'none',
    particleEffects: Array.isArray(given.particleEffects) ? given.particleEffects : [],
    ...(textOf(given.sourceTemplateId) && { sourceTemplateId: textOf(given.sourceTemplateId) }),
    ...(typeof given.fields === 'object' && given.fields !== null && { fields: fieldsOf(given.fields) }),
    ...(importedText && { importedText }),
  }
}

/** The display name, which Tessmark writes above the first heading. */
const PFX_TITLE = /^\/\/ (.+)\r?\n\r?\n\/\/ -+ +ANIMATION RELATED FIELDS/m

/**
 * One of these keys at the start of a line marks a text as an effect file even if its file name
 * doesn't. The class `[^\S\r\n]` is whitespace without line breaks, so the indentation can't run
 * over into another line.
 */
const PFX_LINE = /^[^\S\r\n]*(?:AttackBits|ActivationFX)\b/im
const ENEMIES = /enemyfx|villain|npc|monster|beast|critter|pet/i

const particle = (value: string): AnimationParticle => ({
  name: labelOf(value) || value,
  type: 'sprite',
  color: '#ffffff',
  size: 1,
  intensity: 1,
})

function fromPfx(text: string, wantedName: string, fileName: string): AnimationImport {
  const { text: read } = blockFields(text)
  const stem = withoutEnding(fileName)
  // `given` is kept apart from the cleaned name because the display name is made from it if the
  // text has no title: `Fire_Blast` is then shown as "Fire Blast".
  const given = wantedName || stem || NO_NAME
  // Powers refer to the file by its name, so a name that is valid for a file is kept.
  const name = sanitizeAnimationFileName(given) === given ? given : sanitizeIdentifier(given)
  const attackBits = read('AttackBits')
  const isEnemy = ENEMIES.test(fileName) || ENEMIES.test(text)
  return {
    name: name || NO_NAME,
    displayName: PFX_TITLE.exec(text)?.[1] || labelOf(given) || name || 'Imported Animation',
    description: ['Imported from PFX reference', attackBits].filter(Boolean).join(' • '),
    duration: 1,
    looping: false,
    timing: 'linear',
    archetype: '',
    powerset: '',
    power: '',
    powerType: isEnemy ? 'melee' : 'ranged',
    entityType: isEnemy ? 'none' : 'powerset',
    particleEffects: ['ActivationFX', 'HitFX', 'include']
      .map(key => read(key))
      .filter(Boolean)
      .map(particle),
    fields: readPfxFields(text),
  }
}

function fromBlock(text: string, wantedName: string, fileName: string): AnimationImport {
  // Comments are removed before the search, so that a block or a field that is commented out isn't
  // read.
  const file = stripLineComments(text)
  // An `Animation` block is preferred to an `FX` block. If there is neither, the fields are read
  // from the whole file, and the name falls back to a `Name` field, the wanted name and then the
  // file name.
  const block = extractDefBlock(file, 'Animation', wantedName) ?? extractDefBlock(file, 'FX', wantedName)
  const { text: read, number } = blockFields(block?.body ?? file)
  const name = block?.name || read('Name') || wantedName || withoutEnding(fileName) || NO_NAME
  return {
    name,
    displayName: unescapeText(read('DisplayName')) || name,
    description: unescapeText(read('Description')),
    duration: number('Duration') || 1,
    looping: read('Looping').toLowerCase() === 'true',
    timing: read('Timing') || 'linear',
    archetype: read('Archetype'),
    powerset: read('Powerset'),
    power: read('Power'),
    powerType: read('PowerType') || 'ranged',
    entityType: read('EntityType') || 'none',
    particleEffects: [],
  }
}

/** Reads an animation from JSON, from the game's `.pfx` text or from a definition; undefined only for an empty text. */
export function parseAnimationSource(
  text: string,
  name?: string | null,
  options: { fileName?: string | null } = {},
): AnimationImport | undefined {
  const trimmed = text.trim()
  if (!trimmed) return undefined

  const wantedName = name ?? ''
  // Both kinds of slash separate folders, so `fx/Fire.pfx` and `fx\Fire.pfx` both leave
  // `Fire.pfx`.
  const fileName = textOf(options.fileName).split(/[\\/]/).at(-1) ?? ''
  const json = readJson(trimmed)
  if (json) return fromJson(json, wantedName)
  // `fromBlock` has to come last: it accepts a text without any block or known field and answers
  // with defaults, so it would hide a better match.
  const read = /\.pfx$/i.test(fileName) || PFX_LINE.test(text) ? fromPfx : fromBlock
  return read(text, wantedName, fileName)
}
