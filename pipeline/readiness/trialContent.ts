/*
 * Makes a small piece of made-up content for a suite and returns it as export files. The suite's
 * key picks a function from a map, so a record is built only when its suite is asked for. Most of
 * these functions take a default record, mark it with the trial name and pass it to the exporter
 * of its type. Enhancement sets are analysed first and have a builder of their own, and the
 * animation is a fixed text. The archetype catalog is loaded before any of them runs through
 * makeTrialContent.
 */
import { deriveEnhancementAnalyses } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { buildEnhancementExportFiles } from '#ui/defs/enhancements/enhancementFiles.ts'
import { EMPTY_RECIPE_INDEX } from '#ui/defs/enhancements/recipeIndex.ts'
import { EXPORTERS } from '#ui/defs/exporters.ts'
import { newArchetype } from '#ui/records/archetypes/archetype.ts'
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import { newRecipe } from '#ui/records/crafting/recipe.ts'
import { newSalvage } from '#ui/records/crafting/salvage.ts'
import { addEnhancement } from '#ui/records/enhancements/addEnhancement.ts'
import { createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { newIncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { newInherentPower } from '#ui/records/inherent-powers/inherentPower.ts'
import { newInspiration } from '#ui/records/inspirations/inspiration.ts'
import type { Loose } from '#ui/records/loose.ts'
import { newNpc } from '#ui/records/npcs/npc.ts'
import { newPower } from '#ui/records/powersets/power.ts'
import { newPowerset } from '#ui/records/powersets/powerset.ts'
import { newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { getArchetypeById, loadArchetypeCatalog } from '#ui/reference/archetypeCatalog.ts'

/** The name of all trial content, which is easy to recognise if it ever shows up in a list of the server. */
export const TRIAL_NAME = 'Tessmark_Trial'

/**
 * No exporter is involved here: the animationPfx entry returns this text as it stands, with the
 * trial name in its first line.
 */
const ANIMATION = `// ${TRIAL_NAME}\n\n\tAttackBits              ANIM_COMBAT\n\tAttackFrames            30\n`

/**
 * T ties the record to the exporter that is picked by the same type name. The lookup is handed
 * over as a function, so an exporter can ask for an archetype while it runs.
 */
const write = <T extends ContentType>(type: T, record: Loose<ContentTypes[T]>) =>
  EXPORTERS[type](record, getArchetypeById)

export function writeEnhancementSet(name: string): ExportFile[] {
  const set = addEnhancement({ boostSet: { ...createDefaultBoostSet(), Name: name }, enhancements: [] })
  // Nothing is known of recipes or procs here, so both lookups are empty. The builder below gets
  // the same empty index, which keeps the analyses and the files in agreement.
  const analyzed = deriveEnhancementAnalyses(set, { recipeIndex: EMPTY_RECIPE_INDEX, procDiscovery: new Map() })
  return buildEnhancementExportFiles(analyzed, EMPTY_RECIPE_INDEX).files
}

/** One small piece of content for each suite, written as its export writes it. */
const CONTENT = new Map<string, () => ExportFile[]>([
  [
    'powerset',
    () => write('Powerset', { ...newPowerset(TRIAL_NAME), categoryKey: 'Blaster_Ranged', powers: [newPower('Spark')] }),
  ],
  ['archetype', () => write('Archetype', { ...newArchetype(TRIAL_NAME), baseArchetypeId: 'PC_Blaster' })],
  ['enhancement', () => writeEnhancementSet(TRIAL_NAME)],
  ['inherentPower', () => write('InherentPower', newInherentPower(TRIAL_NAME))],
  ['temporaryPower', () => write('TemporaryPower', newTemporaryPower(TRIAL_NAME))],
  [
    'incarnatePower',
    () => write('IncarnatePower', { ...newIncarnatePower(), powerPath: `Incarnate.Judgement.${TRIAL_NAME}` }),
  ],
  ['animationPfx', () => [{ filename: `${TRIAL_NAME}.pfx`, content: ANIMATION }]],
  ['npc', () => write('NPC', newNpc(TRIAL_NAME))],
  ['inspiration', () => write('Inspiration', newInspiration(TRIAL_NAME))],
  ['currency', () => write('Salvage', { ...newSalvage(`${TRIAL_NAME}_Token`), Type: 'Token' })],
  ['salvageCrafting', () => write('Salvage', newSalvage(TRIAL_NAME))],
  ['recipeCrafting', () => write('Recipe', newRecipe(TRIAL_NAME))],
])

/**
 * A key that the map doesn't have gives an empty list and no error.
 */
export async function makeTrialContent(suiteKey: string): Promise<ExportFile[]> {
  await loadArchetypeCatalog()
  return CONTENT.get(suiteKey)?.() ?? []
}
