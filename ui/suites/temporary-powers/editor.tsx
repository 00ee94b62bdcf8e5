/*
 * Sets up the editor for temporary powers, a form in three steps with a summary. A new form starts
 * in startTemporaryPower, which builds a power from the answers in the page's address and, if they
 * name an example, lays that example over it. exampleAsAnswered then decides which answers win
 * over the example. The rows of the steps come from fields.ts, and REVIEW turns the finished power
 * into the lines of the summary.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import {
  aimOf,
  createTemporaryPowerEntity,
  newTemporaryPower,
  type TemporaryPower,
} from '#ui/records/temporary-powers/temporaryPower.ts'
import { startFromExample } from '#ui/reference/examples/createDraftFromReferenceExample.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { EFFECT_FIELDS, IDENTITY_FIELDS, MECHANICS_FIELDS } from './fields.ts'

/** Applies the wizard's answers to an example: names, use and targets. Everything else stays as in the example. */
export function exampleAsAnswered(answered: TemporaryPower, example: Partial<TemporaryPower> | undefined) {
  // Spreading undefined adds nothing, so the caller can use the result without a test and keeps
  // the power it built from the answers.
  if (!example) return undefined
  const { name, displayName, effectType } = answered
  // An example already aimed as answered keeps its own range. If the target or the area differs,
  // the whole aim is replaced, because a range made for foes need not suit an ally: the example's
  // 60 becomes 30, for instance, while its recharge time stays.
  const isAimedAlike = example.entsAffected === answered.entsAffected && example.effectArea === answered.effectArea
  // The order decides who wins: the example first, then the answered names and use, and the aim
  // last. When the aim is alike, false is spread, which adds nothing.
  return { ...example, name, displayName, effectType, ...(!isAimedAlike && aimOf(answered)) }
}

/** Returns the temporary power that a new form starts with, from the page's address. */
function startTemporaryPower(query: URLSearchParams): TemporaryPower {
  const displayName = query.get('displayName')
  // Without a display name the rest of the address is ignored and the form starts blank.
  if (!displayName) return newTemporaryPower()
  const referenceEntryId = query.get('referenceEntryId') ?? ''
  // Missing answers arrive as empty strings, and a mode other than template counts as scratch.
  const power = createTemporaryPowerEntity({
    displayName,
    internalName: query.get('internalName') ?? '',
    effectType: query.get('effectType') ?? '',
    targetType: query.get('targetType') ?? '',
    referenceEntryId,
    mode: query.get('mode') === 'template' ? 'template' : 'scratch',
  })
  // The example is looked up by its id, whatever the mode says. Fields that it lacks keep the
  // values made from the answers.
  return { ...power, ...exampleAsAnswered(power, startFromExample(referenceEntryId)) }
}

/**
 * Takes a function and not a unit, so that a caller decides the whole wording: 30 becomes 30s or
 * 30ft. Null, 0 and negative numbers give the other text.
 */
const above0 = (value: number | null, say: (value: number) => string, otherwise: string) =>
  value && value > 0 ? say(value) : otherwise

/**
 * The lacks are worded by meaning: no charges is Unlimited and no range is Self. An empty list of
 * effects has the length 0, so || puts the warning in its place.
 */
const REVIEW: readonly FactRow<TemporaryPower>[] = [
  ['Internal Name:', power => power.name || '—'],
  ['Display Name:', power => power.displayName || '—'],
  ['Type:', power => power.effectType || '—'],
  ['Charges:', power => above0(power.charges, String, 'Unlimited')],
  ['Duration:', power => above0(power.duration, n => `${n}s`, 'Until depleted')],
  ['Range:', power => above0(power.range, n => `${n}ft`, 'Self')],
  ['Recharge:', power => above0(power.rechargeTime, n => `${n}s`, '—')],
  ['End Cost:', power => above0(power.enduranceCost, String, '—')],
  ['Effects:', power => power.attribMods.length || 'None yet: the power does nothing'],
  ['Damage:', power => (power.damageType ? `${power.damageType} ×${power.damage} (note)` : undefined)],
]

export const TEMPORARY_POWER_EDITOR: EditorSuite<'TemporaryPower'> = {
  kind: 'TemporaryPower',
  frame: 'steps',
  creating: {
    title: 'Create Temporary Power',
    subtitle: 'Build a Temporary_Powers .categories / .powersets / .powers set',
  },
  editing: {
    title: 'Edit Temporary Power',
    subtitle: 'Modify your temporary power and regenerate the .def files',
  },
  start: startTemporaryPower,
  StartOptions: () => (
    <CreateFromExampleDialog type="temporary" triggerLabel="Use Reference Start" showScratchOption={false} />
  ),
  unnamed: 'Please fill in the power name before finishing.',
  review: REVIEW,
  sections: [
    {
      title: 'Identity',
      rows: IDENTITY_FIELDS,
      // The step counts as complete once both names are filled in. An empty string makes it
      // incomplete.
      isComplete: power => Boolean(power.name && power.displayName),
      note: (
        <>
          <strong>Temporary Powers</strong> are limited-use abilities acquired during gameplay (e.g., EMP Glove, Jump
          Pack). They go into <code>Temporary_Powers.Temporary_Powers</code> in the .powers file.
          <br />
          <br />
          <strong>Tip:</strong> Start from a template or import an existing file from the dashboard, then refine it
          here.
        </>
      ),
    },
    {
      title: 'Power Mechanics',
      rows: MECHANICS_FIELDS,
      note: (
        <>
          <strong>Step 2: Power Mechanics</strong>
          <br />
          Define how the power works — type, charges, duration, range, and targeting. These map directly to the Power
          block in <code>Temporary_Powers_Temporary_Powers.powers</code>.
        </>
      ),
    },
    {
      title: 'Visual Effects & Review',
      rows: EFFECT_FIELDS,
      note: (
        <>
          <strong>Step 3: Visual Effects & Review</strong>
          <br />
          Set the animation and particle FX. PFX files go in <code>AnimFX/PlayerPowers</code> on your server.
        </>
      ),
    },
  ],
}
