import { storageManager } from '#ui/data/storageManager.ts'
import { followedTexts } from '#ui/records/displayTexts.ts'
import { freeName } from '#ui/records/nextCopyName.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'
import { archetypeCategoryFor, madeUpCategory } from './powersetCategory.ts'
import { loadReferencePowerset } from './referencePowersets.ts'

/** What the questions about a new powerset answer. */
export interface PowersetAnswers {
  archetype: string
  slot: string
  mode: string
  displayName: string
  internalName: string
  /** The path of the stock set to copy, where it isn't the first. */
  reference?: string
}

/** A set without powers, in its place among those of its class. */
export function createEmptyPowerset(archetype: string, slot: string): Powerset {
  const name = `New_${madeUpCategory(archetype, slot)}`
  const categoryKey = archetypeCategoryFor(archetype, slot) ?? madeUpCategory(archetype, slot)
  const powersetPath = `${categoryKey}.${name}`
  return {
    ...newPowerset(name),
    internalName: name,
    powersetPath,
    categoryKey,
    category: categoryKey,
    type: slot,
    archetypeTarget: archetype,
    iconName: '',
    namingContext: { archetype, style: '', categoryKey, sourcePath: powersetPath },
  }
}

/** The set that somebody begins with: a copy of a stock set under the new names, or an empty one. Its name is free. */
export async function createPowersetSeed(answers: PowersetAnswers): Promise<Powerset> {
  const { archetype, slot, mode, displayName, internalName, reference } = answers
  const template = mode === 'template' ? await loadReferencePowerset(archetype, slot, reference) : null
  const base = template ?? createEmptyPowerset(archetype, slot)
  const stored = await storageManager.list('Powerset')
  const name = freeName(
    internalName || base.name,
    stored.map(other => other.name),
  )
  const powersetPath = `${base.categoryKey}.${name}`
  return {
    ...base,
    name,
    internalName: name,
    ...followedTexts({ ...base, name }, base),
    ...(displayName && { displayName, displayNameRaw: displayName }),
    archetypeTarget: archetype,
    type: slot,
    powersetPath,
    namingContext: { ...base.namingContext, archetype, sourcePath: powersetPath },
    extras: {
      ...base.extras,
      referenceSeed: {
        workflow: mode === 'template' ? 'createFromTemplate' : 'createFromScratch',
        sourceInternalName: base.name,
        sourceArchetype: archetype,
        sourceSlot: slot,
      },
    },
  }
}
