/*
 * Sets up the step-by-step form for creating or editing an inspiration. A new form starts from the
 * parameters in the page's address, which the wizard fills with its answers. The sections take
 * their rows from the field lists, and the first two judge from the record whether they are
 * complete. The review rows and the export note are computed from the record as well, so they need
 * no state of their own.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import { createInspirationEntity, type Inspiration, newInspiration } from '#ui/records/inspirations/inspiration.ts'
import { getInspirationFamilies, getInspirationSetName } from '#ui/records/inspirations/inspirationPower.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { EFFECT_FIELDS, IDENTITY_FIELDS } from './fields.tsx'

function startInspiration(query: URLSearchParams): Inspiration {
  const displayName = query.get('displayName')
  // The display name decides whether the address carries answers at all. Without it, or with an
  // empty one, the other parameters are ignored and the form starts blank.
  if (!displayName) return newInspiration()
  // 'accuracy,damage' becomes two entries. Splitting an empty text gives one empty entry, which
  // the filter drops, so a missing parameter ends as an empty list.
  const effectTypes = (query.get('effectTypes') ?? '').split(',').filter(Boolean)
  // Spreading false adds nothing, so without families in the list the effectTypes key is absent,
  // not empty, and effectType alone names the family. Any mode other than 'template' counts as
  // 'scratch'.
  return createInspirationEntity({
    displayName,
    internalName: query.get('internalName') ?? '',
    effectType: query.get('effectType') ?? '',
    ...(effectTypes.length > 0 && { effectTypes }),
    tier: query.get('tier') ?? '',
    mode: query.get('mode') === 'template' ? 'template' : 'scratch',
  })
}

const effectsOf = (inspiration: Inspiration) =>
  inspiration.effectTypes.length > 0
    ? getInspirationFamilies(inspiration)
        .map(({ label }) => label)
        .join(' + ')
    : '—'

/**
 * The Effect and Effects rows exclude each other. With two families the first gives undefined and
 * the second the joined labels. With one or none it is the other way round, so an empty choice
 * shows as a dash under 'Effect:'. The modifier count can be 0, which is still a value and not
 * undefined.
 */
const REVIEW: readonly FactRow<Inspiration>[] = [
  ['Internal Name:', ({ name }) => name || '—'],
  ['Display Name:', ({ displayName }) => displayName || '—'],
  ['Effect:', inspiration => (inspiration.effectTypes.length > 1 ? undefined : effectsOf(inspiration))],
  ['Effects:', inspiration => (inspiration.effectTypes.length > 1 ? effectsOf(inspiration) : undefined)],
  ['Tier:', ({ tier }) => tier || '—'],
  ['Powerset:', inspiration => `Inspirations.${getInspirationSetName(inspiration)}`],
  ['Target:', ({ targetType }) => targetType || 'Self'],
  ['Custom Mods:', ({ effectTypes, attribMods }) => (effectTypes.includes('custom') ? attribMods.length : undefined)],
]

/**
 * The step numbers in the notes are plain text, so adding or moving a section means changing them
 * by hand.
 */
export const INSPIRATION_EDITOR: EditorSuite<'Inspiration'> = {
  kind: 'Inspiration',
  frame: 'steps',
  creating: {
    title: 'Create Inspiration',
    subtitle: 'Build an Inspirations .powers / .powersets / .categories / .ms set',
  },
  editing: { title: 'Edit Inspiration', subtitle: 'Modify your inspiration and regenerate the .def files' },
  start: startInspiration,
  unnamed: 'Please fill in the inspiration name before finishing.',
  review: REVIEW,
  sections: [
    {
      title: 'Identity',
      rows: IDENTITY_FIELDS,
      isComplete: ({ name, displayName }) => Boolean(name && displayName),
      note: (
        <>
          <strong>Inspirations</strong> are single-use click buffs (Respite, Enrage, Break_Free, Awaken...). Your power
          joins <code>Inspirations.&lt;Tier&gt;</code> (or your own custom powerset) in the .powers file, merged into
          the canonical <code>Player_Inspirations</code> category.
        </>
      ),
    },
    {
      title: 'Effect',
      rows: EFFECT_FIELDS,
      isComplete: ({ effectTypes }) => effectTypes.length > 0,
      note: (
        <>
          <strong>Step 2: Effect</strong>
          <br />
          Pick one or two effect families and a tier. Each family emits the exact AttribMods the canonical inspirations
          use (PvE scale, PvP scale ×1.05, InspirationBonus/LoyaltyOwned gating). Two families produce a canonical-style
          dual (Tactical = Accuracy + Damage): scales ×0.75, 300s buffs, KeepThroughDeath, joining{' '}
          <code>Inspirations.&lt;Tier&gt;_Dual</code>.
        </>
      ),
    },
    {
      title: 'Review & Export',
      rows: [],
      // This note is a function because the file name contains the set of the inspiration at hand:
      // for the set 'Small' it reads Inspirations_Small.powers.
      note: inspiration => (
        <>
          <strong>Step 3: Review & Export</strong>
          <br />
          Export writes merge-ready fragments: <code>
            Inspirations_{getInspirationSetName(inspiration)}.powers
          </code>{' '}
          plus .powersets / .categories fragments and the Player_Inspirations message strings. Merge these with the real
          game files before binning.
        </>
      ),
    },
  ],
}
