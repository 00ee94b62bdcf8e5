/*
 * Builds a short list of starter records when the module loads, and gives them out by content
 * type. The rows are plain data, most of them made by spreading the result of a function for new
 * records and then overriding some fields. Each row is given the template source type and passed
 * through normalizeExample once. A lookup returns a new array each time, but the templates in it
 * are the same shared objects, so a caller that wants to change one should copy it first.
 */
import { startingFields } from '#ui/records/animations/animationStyles.ts'
import { copyAttribMod } from '#ui/records/attribMod.ts'
import { ATTRIB_MOD_TEMPLATES } from '#ui/records/attribModTemplates.ts'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import {
  type BuiltInTemplate,
  EXAMPLE_CONTENT_TYPES,
  EXAMPLE_DIFFICULTIES,
  EXAMPLE_SOURCE_TYPES,
  normalizeExample,
} from './exampleRecord.ts'

/**
 * Leaves out the fields that a row must not state for itself. The source type is the same for all
 * rows and is added when the list is built. The other two are not supplied there either, so
 * normalizeExample gets a row without them. A row that sets one of the three does not compile.
 */
type TemplateRow = Omit<BuiltInTemplate, 'sourceType' | 'sourceRef' | 'filePath'>

/**
 * Where a row spreads a new record, the spread must come first: fields after it win, and a spread
 * at the end would put the defaults back. The powerset does this twice, once for itself and once
 * for the power inside it. The archetype has no such function here, so a field that its record
 * gains must be added by hand. The incarnate row takes at most one attrib mod template, as
 * slice(0, 1) gives an empty list if there are none, and copies its block so as not to hand out
 * the one in the template list.
 */
const TEMPLATE_ROWS: readonly TemplateRow[] = [
  {
    id: 'powerset-starter-ranged',
    name: 'Starter Ranged Powerset',
    contentType: EXAMPLE_CONTENT_TYPES.powerset,
    difficulty: EXAMPLE_DIFFICULTIES.beginner,
    tags: ['starter', 'ranged', 'powerset'],
    description: 'Beginner-friendly ranged powerset starter with one basic attack.',
    data: {
      ...newPowerset('Starter_Ranged'),
      displayName: 'Starter Ranged',
      archetypeTarget: 'Blaster',
      style: 'Ranged',
      type: 'Primary',
      description: 'A basic ranged powerset starter template.',
      powers: [
        {
          ...newPower('Starter_Blast'),
          displayName: 'Starter Blast',
          description: 'A simple ranged attack to start from.',
        },
      ],
    },
  },
  {
    id: 'archetype-basic-class',
    name: 'Basic Archetype Starter',
    contentType: EXAMPLE_CONTENT_TYPES.archetype,
    difficulty: EXAMPLE_DIFFICULTIES.beginner,
    tags: ['starter', 'class', 'archetype'],
    description: 'Starter archetype with category links and baseline stat scales.',
    data: {
      name: 'StarterArchetype',
      displayName: 'Starter Archetype',
      description: 'A basic archetype starter template.',
      baseArchetypeId: 'PC_Blaster',
      primaryCategory: 'Starter_Primary',
      secondaryCategory: 'Starter_Secondary',
      hitPoints: 1200,
      maxHitPoints: 2400,
      damageScale: 1,
      resistanceScale: 1,
      defenseScale: 1,
      primaryPowersets: [],
      secondaryPowersets: [],
      primaryPowerset: { displayName: 'Primary Powerset', powers: [] },
      secondaryPowerset: { displayName: 'Secondary Powerset', powers: [] },
    },
  },
  {
    id: 'inherent-basic-passive',
    name: 'Basic Passive Inherent',
    contentType: EXAMPLE_CONTENT_TYPES.inherent,
    difficulty: EXAMPLE_DIFFICULTIES.beginner,
    tags: ['starter', 'inherent', 'passive'],
    description: 'Simple passive inherent power starter.',
    data: {
      ...newInherentPower('Starter_Inherent'),
      displayName: 'Starter Inherent',
      description: 'A basic passive inherent template.',
    },
  },
  {
    id: 'temporary-basic-click',
    name: 'Basic Temporary Click Power',
    contentType: EXAMPLE_CONTENT_TYPES.temporary,
    difficulty: EXAMPLE_DIFFICULTIES.beginner,
    tags: ['starter', 'temporary', 'click'],
    description: 'Simple click temporary power starter.',
    data: {
      ...newTemporaryPower('Starter_Temporary_Power'),
      displayName: 'Starter Temporary Power',
      description: 'A basic temporary power template.',
    },
  },
  {
    id: 'incarnate-judgement-starter',
    name: 'Judgement-Style Incarnate Starter',
    contentType: EXAMPLE_CONTENT_TYPES.incarnate,
    difficulty: EXAMPLE_DIFFICULTIES.intermediate,
    tags: ['starter', 'incarnate', 'judgement'],
    description: 'Starter Incarnate Judgement-style power with one AttribMod block.',
    data: {
      ...newIncarnatePower(),
      slotKey: 'Judgement',
      displayName: 'Starter Judgement',
      powerPath: 'Incarnate.Judgement.Starter_Judgement',
      attribMods: ATTRIB_MOD_TEMPLATES.slice(0, 1).map(({ block }) => copyAttribMod(block)),
    },
  },
  {
    id: 'npc-contact-starter',
    name: 'Contact NPC Starter',
    contentType: EXAMPLE_CONTENT_TYPES.npc,
    difficulty: EXAMPLE_DIFFICULTIES.beginner,
    tags: ['starter', 'npc', 'contact'],
    description: 'Simple contact NPC starter definition.',
    data: {
      ...newNpc('StarterContactNPC'),
      displayName: 'Starter Contact NPC',
      dialog: 'Welcome to Tessmark.',
      costume: 'Male_Police_01',
    },
  },
  {
    id: 'animation-basic-ranged',
    name: 'Basic Ranged Animation',
    contentType: EXAMPLE_CONTENT_TYPES.animation,
    difficulty: EXAMPLE_DIFFICULTIES.beginner,
    tags: ['starter', 'animation', 'ranged'],
    description: 'Starter animation setup for ranged powers.',
    data: {
      name: 'Starter_Animation',
      displayName: 'Starter Animation',
      description: 'A basic animation starter template.',
      duration: 1,
      looping: false,
      timing: 'linear',
      powerType: 'ranged',
      entityType: 'none',
      archetype: '',
      powerset: '',
      power: '',
      particleEffects: [],
      fields: startingFields('Ranged'),
    },
  },
]

/** The built-in templates: one small record to start from for each kind of content. */
export const BUILT_IN_TEMPLATES: readonly BuiltInTemplate[] = TEMPLATE_ROWS.map(row =>
  normalizeExample<BuiltInTemplate>({ ...row, sourceType: EXAMPLE_SOURCE_TYPES.template }),
)

/**
 * The content type must match exactly, including its case, so pass a value from
 * EXAMPLE_CONTENT_TYPES as the rows do. One without a template gives an empty array, not an error.
 * Matches keep the order of the rows.
 */
export const getBuiltInTemplates = (contentType: string): BuiltInTemplate[] =>
  BUILT_IN_TEMPLATES.filter(template => template.contentType === contentType)
