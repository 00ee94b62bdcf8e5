/*
 * Sets up the step-by-step form for creating or editing an NPC. A new form starts from the page's
 * address: the answers there make a seed, and a reference example, if one is named and found, is
 * laid over it. The field lists supply the rows of the three sections, while the review rows sum
 * up the record and checkGoods looks after the goods.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import { buildNpcSeed, classOfNpc, newNpc, type Npc } from '#ui/records/npcs/npc.ts'
import { checkGoods } from '#ui/records/npcs/npcGoods.ts'
import { startFromExample } from '#ui/reference/examples/createDraftFromReferenceExample.ts'
import { CreateFromExampleDialog } from '#ui/reference/start/CreateFromExampleDialog.tsx'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { BASIC_FIELDS, BEHAVIOR_FIELDS, PLACE_FIELDS } from './fields.tsx'

/** Returns the NPC that a new form starts with, from the page's address. */
function startNpc(query: URLSearchParams): Npc {
  const displayName = query.get('displayName')
  // Without a display name the rest of the address is ignored, so a referenceEntryId alone loads
  // no example here.
  if (!displayName) return newNpc()
  const referenceEntryId = query.get('referenceEntryId') ?? ''
  const npc = buildNpcSeed({
    displayName,
    type: query.get('type') ?? '',
    faction: query.get('faction') ?? '',
    className: query.get('className') ?? '',
    referenceEntryId,
    mode: query.get('mode') === 'template' ? 'template' : 'scratch',
  })
  // These are taken from the seed and not from the address, so that what is put back at the end is
  // what buildNpcSeed made of the answers.
  const { name, type, faction, className } = npc
  // The rank is split off so that spreading the example cannot bring it in untested. Without an
  // example both parts stay empty and the seed remains as it is.
  const { rank, ...example }: Partial<Npc> = startFromExample(referenceEntryId) ?? {}
  // The example is used as it is, apart from the fields that the wizard has asked for. Its rank fits only its own
  // class.
  const ranked = rank && example.className === className && { rank }
  // Later spreads win, so the order matters: the example covers the seed, and the wizard's fields
  // cover the example. If the seed has Class_Lt_Grunt and the example Class_Boss_Monster, the NPC
  // keeps Class_Lt_Grunt and the example's rank is dropped. With equal classes the rank comes
  // along. When the test fails, ranked is a falsy value, and spreading that adds nothing.
  return { ...npc, ...example, ...ranked, name, displayName, type, faction, className }
}

const REVIEW: readonly FactRow<Npc>[] = [
  ['Internal Name:', ({ name }) => name || '—'],
  ['Display Name:', ({ displayName }) => displayName || '—'],
  ['Class:', npc => classOfNpc(npc) || '—'],
  ['Level:', ({ level }) => level],
  ['Costume:', ({ costume, costumeBlock }) => costume || (costumeBlock ? 'of its own parts' : '—')],
]

export const NPC_EDITOR: EditorSuite<'NPC'> = {
  kind: 'NPC',
  frame: 'steps',
  creating: { title: 'Create NPC', subtitle: 'A character who sells, buys, fights or gives quests' },
  editing: { title: 'Edit NPC', subtitle: 'Modify your NPC and regenerate its .nd file' },
  start: startNpc,
  StartOptions: () => (
    <CreateFromExampleDialog type="npc" triggerLabel="Use Reference Start" showScratchOption={false} />
  ),
  unnamed: 'Please fill in the NPC name and display name before saving.',
  review: REVIEW,
  check: checkGoods,
  sections: [
    {
      title: 'Basic Information',
      rows: BASIC_FIELDS,
      isComplete: ({ name, displayName }) => Boolean(name && displayName),
      note: (
        <>
          An <strong>NPC</strong> is defined by its name, class, level and costume: that is what its .nd file holds.
          Fields marked “note” stay in Tessmark, for planning what contacts, AI scripts and maps set up on the server.
        </>
      ),
    },
    {
      title: 'AI & Behavior',
      rows: BEHAVIOR_FIELDS,
      note: (
        <>
          Of this step <strong>only the costume reaches the .nd file</strong>: of an NPC the game reads Name,
          DisplayName, Class, Level, Rank, XP and Costume. AI, stance, script tag, dialog and goods are notes for what
          is set up elsewhere, in AI scripts, map spawns and contacts.
        </>
      ),
    },
    {
      title: 'Spawn Location (Optional)',
      rows: PLACE_FIELDS,
      note: 'App-side metadata only: the .nd format has no spawn-location field (spawns live in map/mission data), so these coordinates are planning notes and are not written to the exported .nd file.',
    },
  ],
}
