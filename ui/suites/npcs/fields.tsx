/*
 * Lists the rows for the three steps of the NPC form: basics, behavior and place. Rows with isNote
 * hold planning notes that stay out of the exported .nd file, so the flag has to agree with what
 * the export writes. Some rows are only for experts and some only for beginners, but the planning
 * rows of both edit the same NPC fields, so a value entered at one level is there at the other.
 * Two rows are components of their own: the notice for NPCs that keep their text, and the goods.
 */
import { keepsItsText } from '#ui/defs/npcs/npcFiles.ts'
import type { FormRow, FormRows } from '#ui/kit/form/fieldRows.ts'
import { isImported } from '#ui/records/importedText.ts'
import type { Npc } from '#ui/records/npcs/npc.ts'
import { NPC_BEHAVIORS, NPC_CLASSES, NPC_STANCES, NPC_TYPES } from '#ui/records/npcs/npcChoices.ts'
import { GoodsFields } from './GoodsFields.tsx'
import { KeptTextNotice } from './KeptTextNotice.tsx'

type Rows = FormRows<Npc>

/**
 * Used by the expert group and the beginner group, so both give the same explanation.
 */
const PLANNING_NOTE =
  'App-side metadata only — the .nd format has no Contact/VisionPhases/Location/Faction fields, so these notes are not written to the exported .nd file.'

/** The fields for planning notes, with all explanations. */
const PLANNING_FIELDS: Rows = [
  {
    label: 'Contact File Path',
    field: 'contactFile',
    control: 'text',
    isNote: true,
    placeholder: 'Contacts/Praetoria/Nova_Praetoria/Reese.contact',
    help: 'Path to the .contact file that defines missions and dialog for contact NPCs.',
    examples: ['Contacts/Praetoria/Nova_Praetoria/Reese.contact'],
    note: 'Path to .contact file if this NPC is a contact',
    suggest: true,
  },
  {
    label: 'Vision Phases',
    field: 'visionPhases',
    control: 'text',
    isNote: true,
    placeholder: 'NoPrime, AliveContact4',
    help: 'Controls when/where the NPC is visible based on game phases.',
    examples: ['NoPrime', 'AliveContact4', 'NoPrime, AliveContact4'],
    note: 'Comma-separated vision phases',
    suggest: true,
  },
  {
    label: 'Location',
    field: 'location',
    control: 'text',
    isNote: true,
    placeholder: 'Atlas Park, City Hall',
    help: 'Where this NPC is located in the game world.',
    examples: ['Atlas Park, City Hall', "Mercy Island, Darwin's Landing"],
    suggest: true,
  },
  {
    label: 'Faction',
    field: 'faction',
    control: 'text',
    isNote: true,
    placeholder: 'Hero, Villain, Neutral',
    help: 'The allegiance or faction of this NPC.',
    examples: ['Hero', 'Villain', 'Praetorian', 'Neutral'],
    suggest: true,
  },
]

/** The same fields for beginners, with shorter texts. */
const SHORT_PLANNING_FIELDS: Rows = [
  {
    label: 'Contact File Path',
    field: 'contactFile',
    control: 'text',
    isNote: true,
    placeholder: 'Contacts/...',
    help: 'Path to the .contact file for contact NPCs.',
    examples: ['Contacts/Praetoria/Nova_Praetoria/Reese.contact'],
  },
  {
    label: 'Vision Phases',
    field: 'visionPhases',
    control: 'text',
    isNote: true,
    placeholder: 'NoPrime, AliveContact4',
    help: 'Controls when the NPC is visible based on story phases.',
    examples: ['NoPrime', 'AliveContact4'],
  },
  { label: 'Location', field: 'location', control: 'text', isNote: true, placeholder: 'Atlas Park, City Hall' },
  { label: 'Faction', field: 'faction', control: 'text', isNote: true, placeholder: 'Hero, Villain, Neutral' },
]

/**
 * The notice stands first, so the user reads that most changes will not reach the file before
 * making any. Of the rows below, the editor needs only the two names for this step to be complete.
 * A cleared level is stored as null and not as 0. The planning rows come in twice, as an open
 * group for experts and folded with shorter texts for beginners. Both lists edit contactFile,
 * visionPhases, location and faction, so a new planning field has to go into both to be available
 * at either level.
 */
export const BASIC_FIELDS: Rows = [
  { component: KeptTextNotice, when: keepsItsText },
  {
    label: 'NPC Name *',
    field: 'name',
    control: 'text',
    placeholder: 'Reese',
    help: 'Internal identifier for the NPC block. No spaces allowed.',
    examples: ['Reese', 'ContactNPC_01', 'VendorAtlas'],
    note: 'Internal name (no spaces)',
    suggest: true,
  },
  {
    label: 'Display Name *',
    field: 'displayName',
    control: 'text',
    placeholder: 'P4292860590 or actual name',
    help: 'The name shown to players in-game. Can be a string key (e.g., P4292860590) or direct text.',
    examples: ['P4292860590', 'Officer Reese', 'Vendor Smith'],
    note: 'Can be a string key or direct name',
    suggest: true,
  },
  {
    label: 'Class',
    field: 'className',
    control: 'pick',
    options: NPC_CLASSES,
    placeholder: 'Class_Lt_Grunt',
    help: 'How strong the NPC is: its strength, resistances and health come from this class.',
    examples: ['Class_Minion_Grunt', 'Class_Lt_Grunt', 'Class_Boss_Monster'],
  },
  {
    label: 'Level',
    field: 'level',
    control: 'number',
    whole: true,
    emptyAs: null,
    help: 'The level of this NPC. Affects interactions and combat if applicable.',
    examples: ['1 - Low level', '25 - Mid level', '50 - Max level'],
  },
  {
    label: 'NPC Type',
    field: 'type',
    control: 'choice',
    options: NPC_TYPES,
    isNote: true,
    help: 'The functional role of this NPC in the game world.',
    examples: [
      'Contact - Mission giver',
      'Vendor - Sells items',
      'Trainer - Level up powers',
      'Civilian - Background character',
    ],
  },
  {
    label: 'Model Reference',
    field: 'model',
    control: 'text',
    isNote: true,
    placeholder: 'Model_Reese',
    help: "Reference to the character model file used for this NPC's appearance.",
    examples: ['Model_Reese', 'Model_Generic_Male_01', 'Model_Hero_Female'],
    note: 'Character model (e.g., Model_Reese)',
    suggest: true,
  },
  { group: 'Planning', only: 'expert', note: PLANNING_NOTE, rows: PLANNING_FIELDS },
  {
    fold: 'Contact File, Vision Phases & Location',
    only: 'beginner',
    rows: [{ group: 'Planning', note: PLANNING_NOTE, rows: SHORT_PLANNING_FIELDS }],
  },
]

/**
 * The costume is the one field row here without isNote, which agrees with the editor's text that
 * nothing else in this step reaches the .nd file. AI behavior and stance may stay unset, and their
 * placeholder says so. The last row is a component with a form of its own, so its fields cannot be
 * read off the row; edits names the three lists of goods that it changes. A further list added to
 * GoodsFields has to be named there too.
 */
export const BEHAVIOR_FIELDS: Rows = [
  {
    label: 'Costume File *',
    field: 'costume',
    control: 'text',
    placeholder: 'costume_file.costume or description',
    help: "Reference to the costume file that defines the NPC's appearance and outfit.",
    examples: ['police_uniform.costume', 'civilian_male_01.costume', 'hero_costume.costume'],
    // The note depends on where the costume comes from. An NPC with a costumeBlock that is not
    // imported, such as one started from an example with its own parts, gets the warning that
    // those parts go before the file named here. An imported NPC gets the general text even if it
    // has a costumeBlock, and so does any NPC without one.
    note: npc =>
      npc.costumeBlock && !isImported(npc)
        ? 'The costume of parts that the NPC came with goes before this one'
        : 'Costume file reference. No NPC can be saved without one',
    suggest: true,
  },
  {
    label: 'AI Behavior',
    field: 'ai',
    control: 'choice',
    options: NPC_BEHAVIORS,
    placeholder: 'Not set',
    isNote: true,
    help: 'Controls how the NPC behaves and reacts in the game world.',
    examples: [
      'PL_StandStill - Stays in place',
      'PL_Wander - Walks around',
      'PL_Combat - Engages enemies',
      'PL_Patrol - Follows a path',
    ],
    note: 'AI script behavior',
  },
  {
    label: 'Animation Stance',
    field: 'stance',
    control: 'choice',
    options: NPC_STANCES,
    placeholder: 'Not set',
    isNote: true,
    help: 'The default animation pose for this NPC when idle.',
    examples: [
      'StandStill - Standing upright',
      'Sit - Seated position',
      'Lean - Leaning against object',
      'Combat - Ready for battle',
    ],
    note: 'Default animation pose',
  },
  {
    label: 'Script Tag',
    field: 'scriptTag',
    control: 'text',
    isNote: true,
    placeholder: 'Custom script tag',
    help: 'Custom tag for script-based behavior and events. Used for advanced scripting.',
    examples: ['QuestNPC', 'EventTrigger', 'SpecialBehavior'],
    note: 'For custom script behavior',
    suggest: true,
  },
  {
    label: 'Dialog / Greeting',
    field: 'dialog',
    control: 'lines',
    isNote: true,
    placeholder: 'What does the NPC say when players interact with them?',
    help: 'The text or dialog that appears when players interact with this NPC.',
    examples: ['Welcome to Atlas Park!', 'Need some enhancements?', 'I have a mission for you.'],
    suggest: true,
  },
  { component: GoodsFields, edits: ['itemsForSale', 'itemsToBuy', 'temporaryPowersForSale'] },
]

/**
 * Makes the row for one coordinate. The label is derived from the field, so 'x' gives 'X
 * Coordinate'. The row is typed for the spawnLocation object and not for the NPC, which is why it
 * belongs inside an inner row and would find no such field at the top level. The type of the
 * parameter allows only the three axes.
 */
const coordinate = (field: 'x' | 'y' | 'z', help: string): FormRow<Npc['spawnLocation']> => ({
  label: `${field.toUpperCase()} Coordinate`,
  field,
  control: 'number',
  step: 0.01,
  isNote: true,
  help,
})

/**
 * The inner row makes the three coordinates edit the NPC's spawnLocation, while the description
 * beside it is a field of the NPC itself. By the help texts, 0 means that no specific point is
 * set, so a spawn point at exactly 0, 0, 0 looks the same as none. Every field here is a planning
 * note, and the step has no completeness test in the editor.
 */
export const PLACE_FIELDS: Rows = [
  {
    inner: 'spawnLocation',
    rows: [
      coordinate('x', 'X position in world space. Leave as 0 if not setting a specific spawn point.'),
      coordinate('y', 'Y position in world space. Leave as 0 if not setting a specific spawn point.'),
      coordinate('z', 'Z position (height) in world space. Leave as 0 if not setting a specific spawn point.'),
    ],
  },
  {
    label: 'Description (Notes)',
    field: 'description',
    control: 'lines',
    isNote: true,
    placeholder: 'Internal notes about this NPC...',
    help: 'Internal notes and description for this NPC. Not shown in-game.',
    examples: ['Contact for intro missions', 'Vendor in Atlas Park plaza', 'Background civilian NPC'],
    suggest: true,
  },
]
