/*
 * Condenses the analyses of an enhancement into a list of short badges. Conditions that do not
 * hold leave false in the list instead of a badge, so whoever draws the list has to skip those
 * entries.
 */
import type { AnalyzedEnhancement } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { type Badge, EMERALD, INDIGO, VIOLET } from '../Badges.tsx'

/** Returns the badges for the state of an enhancement: its procs, its recipes, and how far it is understood. */
export function enhancementBadges(enhancement: AnalyzedEnhancement): (Badge | false)[] {
  const { ProcSupport, RecipeLinkage, SchemaSupport, ArchetypeSupport, HamiSupport } = enhancement
  // Splits the recipe badges. Any other mode gives "recipe merge-ready", with or without a linked
  // recipe. The manual mode gives "recipe manual-required" for a linked enhancement and no merge
  // badge for an unlinked one.
  const isManual = RecipeLinkage.mergeSupport.mode === 'fragment_only_manual_required'
  return [
    ProcSupport.hasProcSupport ? { text: 'proc-bearing', variant: 'active' } : { text: 'standard' },
    ProcSupport.categoryProcSupport && { text: ProcSupport.editable ? 'proc editable' : 'proc read-only' },
    RecipeLinkage.hasRecipeLinkage && { text: 'recipe-linked', hue: VIOLET },
    RecipeLinkage.enabled && !RecipeLinkage.editable && { text: 'unsupported linkage', variant: 'error' },
    !isManual && { text: 'recipe merge-ready', variant: 'success' },
    isManual && RecipeLinkage.hasRecipeLinkage && { text: 'recipe manual-required' },
    SchemaSupport.hasUnknownTopLevelFields && { text: 'unknown top-level' },
    SchemaSupport.hasUnknownProcFields && { text: 'unknown proc fields' },
    SchemaSupport.level === 'unsupported_blocking' && { text: 'schema blocking', variant: 'error' },
    ArchetypeSupport.isArchetypeSet && { text: `AT ${ArchetypeSupport.archetypeFamily}`, hue: INDIGO },
    HamiSupport.isHamiSpecialized && { text: `Hami-O ${HamiSupport.family ?? ''}`.trim(), hue: EMERALD },
  ]
}
