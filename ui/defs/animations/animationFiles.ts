import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import {
  type AnimationFields,
  PFX_BIT_FIELDS,
  PFX_FX_FIELDS,
  PFX_NUMBER_FIELDS,
} from '#ui/records/animations/animationFields.ts'
import { sanitizeAnimationFileName } from '#ui/records/animations/animationFileName.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { textOf, textsOf, toNumberOr } from '#ui/records/looseValue.ts'
import { type BlockRow, writeRows } from '../text/blockRows.ts'
import { oneLine, quoteDefPath } from '../text/defText.ts'

type LooseFields = Loose<AnimationFields>

const MOVEMENT_ROWS: readonly BlockRow<LooseFields>[] = [
  ...PFX_BIT_FIELDS.map((key): BlockRow<LooseFields> => [key, fields => textsOf(fields[key]).join(', ') || undefined]),
  ...PFX_NUMBER_FIELDS.map((key): BlockRow<LooseFields> => [
    key,
    fields => toNumberOr(fields[key], undefined)?.toString(),
  ]),
]

const EFFECT_ROWS = PFX_FX_FIELDS.map((key): BlockRow<LooseFields> => [
  key,
  fields => (textOf(fields[key]) ? quoteDefPath(fields[key]) : undefined),
])

/** Copied exactly from the game's own files. */
const MOVEMENT_HEADING = '// -------------------------  ANIMATION RELATED FIELDS --------------------------------//\n'
const EFFECT_HEADING = '// -------------------------  FX RELATED FIELDS  --------------------------------------//\n'

const FORM = { keyWidth: 23 }

/** Writes an effect file, with its title in a comment at the top. */
export const writePfx = (fields: LooseFields, title = ''): string =>
  `${title && `// ${oneLine(title)}\n\n`}${MOVEMENT_HEADING}${writeRows(MOVEMENT_ROWS, fields, FORM)}
${EFFECT_HEADING}${writeRows(EFFECT_ROWS, fields, FORM)}`

export const animationFileStem = ({ name, displayName }: Loose<AnimationRecord>): string =>
  sanitizeAnimationFileName(name || displayName || 'animation')

/** The path by which powers refer to an effect file. The game has all of them in one folder. */
export const effectPathOf = (name: string): string => `menu\\Powers\\AnimFX\\${sanitizeAnimationFileName(name)}.pfx`

/** The effect file of an animation; none for a record of the old particle format. */
export const buildAnimationExports = (animation: Loose<AnimationRecord>): ExportFile[] =>
  animation.fields
    ? [
        {
          filename: `${animationFileStem(animation)}.pfx`,
          content: writePfx(animation.fields, animation.displayName || animation.name || ''),
        },
      ]
    : []
