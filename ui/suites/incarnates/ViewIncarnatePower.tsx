/*
 * Shows one stored power in full, or the list of powers if the address has no id. The page hands
 * `RecordPage` an id and a description of how to draw a power: badges, a few facts, and
 * `Definition` for the rest. `Definition` prints the core fields, the assets, each modifier block
 * and any unknown fields, using `DefinitionLines` wherever the keys are not known beforehand.
 */
import { useSearchParams } from 'react-router'
import { counted } from '#ui/kit/counted.ts'
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { RecordPage } from '#ui/tools/view/RecordPage.tsx'
import { ManageIncarnatePowers } from './ManageIncarnatePowers.tsx'
import { slotNameOf, useIncarnateSlots } from './useIncarnateSlots.ts'

const DETAILS: readonly FactRow<IncarnatePower>[] = [
  ['Power Path', ({ powerPath }) => <code>{powerPath}</code>],
  ['Slot Key', ({ slotKey }) => slotKey || 'Unassigned Slot'],
  ['Tier', ({ tier }) => tier],
]

/**
 * Joins names for display: two names "a" and "b" give "a, b", and an empty list gives "None".
 */
const list = (names: readonly string[]) => names.join(', ') || 'None'

/**
 * The icon is a single reference with its own fallback text; the other three are lists and go
 * through `list`.
 */
const ASSETS: readonly FactRow<IncarnatePower['assets']>[] = [
  ['Icon', ({ iconRef }) => iconRef || 'Not set'],
  ['Animation Refs', ({ animationRefs }) => list(animationRefs)],
  ['PFX Refs', ({ pfxRefs }) => list(pfxRefs)],
  ['SFX Refs', ({ sfxRefs }) => list(sfxRefs)],
]

/** Shows lines of a definition as they are stored. Lines that an export leaves out are left out here too. */
function DefinitionLines({ title, fields }: { title: string; fields: IncarnateFields }) {
  // Objects and arrays are written as JSON, so `[1, 2]` shows as "[1,2]". Null also has the type
  // "object", so the extra test sends it to `textOf` with the plain values. Rows with no text are
  // dropped after the conversion, which means an empty object stays, as "{}". The last step wraps
  // each text in a function, the form in which `FactList` takes its rows.
  const rows = Object.entries(fields)
    .map(([key, value]) => [key, typeof value === 'object' && value ? JSON.stringify(value) : textOf(value)] as const)
    .filter(([, text]) => text !== '')
    .map(([key, text]) => [key, () => text] as const)
  return (
    <section aria-label={title} className="grid gap-2">
      <h3 className="font-semibold">{title}</h3>
      {rows.length > 0 ? <FactList rows={rows} record={fields} /> : <p className="text-muted">None set.</p>}
    </section>
  )
}

/**
 * The blocks are told apart by position, counted from 1 in the titles: the block at index 0 is
 * "AttribMod #1". The unknown fields get a section only if there are any, whereas the core fields
 * show "None set." when empty.
 */
const Definition = ({ record: { fields, assets, attribMods, extras } }: { record: IncarnatePower }) => (
  <>
    <DefinitionLines title="Core Fields" fields={fields} />
    <section aria-label="Asset References" className="grid gap-2">
      <h3 className="font-semibold">Asset References</h3>
      <FactList rows={ASSETS} record={assets} />
    </section>
    {attribMods.length === 0 && <p className="text-muted">No AttribMod blocks configured.</p>}
    {attribMods.map((block, index) => (
      <DefinitionLines key={index} title={`AttribMod #${index + 1}`} fields={block.fields} />
    ))}
    {Object.keys(extras.unknownTopLevelFields).length > 0 && (
      <DefinitionLines title="Unknown Preserved Fields" fields={extras.unknownTopLevelFields} />
    )}
    {extras.rawSource && <Notice tone="warning">Raw source payload is present for round-trip compatibility.</Notice>}
  </>
)

/** The page of the stored power whose id is in the address; without an id, the list of all powers. */
export function ViewIncarnatePower() {
  const [query] = useSearchParams()
  // Read before the early return below, so that the hooks run in the same order with and without
  // an id.
  const { slots } = useIncarnateSlots()
  // Tests that the parameter is present, not that it has a value: an address ending in "?id="
  // still goes to `RecordPage`.
  if (!query.has('id')) return <ManageIncarnatePowers />
  return (
    <RecordPage
      id={query.get('id')}
      suite={{
        kind: 'IncarnatePower',
        // Built from the slots of the current render, so the slot badge follows when they arrive
        // or are renamed.
        badges: ({ slotKey, tier, attribMods }) => [
          slotNameOf(slots, slotKey),
          `Tier ${tier}`,
          counted(attribMods.length, 'AttribMod'),
        ],
        listPage: 'ManageIncarnatePowers',
        detailsTitle: 'Incarnate Power',
        details: DETAILS,
        Details: Definition,
      }}
    />
  )
}
