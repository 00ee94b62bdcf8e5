import { storageManager } from '#ui/data/storageManager.ts'
import { followedTexts } from '#ui/records/displayTexts.ts'
import { freeName } from '#ui/records/nextCopyName.ts'
import { newPowerset, type Powerset } from '#ui/records/powersets/powerset.ts'
import { madeUpCategory, powersetCategory, stockClassOf } from './powersetCategory.ts'
import { loadReferencePowerset } from './referencePowersets.ts'

/** The wizard's answers for a new powerset. */
export interface PowersetAnswers {
  archetype: string
  slot: string
  mode: string
  displayName: string
  internalName: string
  /** The path of the stock powerset to copy, if it isn't the first. */
  reference?: string
}

/** A set without powers. */
function createEmptyPowerset(archetype: string, slot: string): Powerset {
  const name = `New_${madeUpCategory(archetype, slot)}`
  return { ...newPowerset(name), iconName: '' }
}

/**
 * Makes the powerset that the user starts with: a copy of a stock one under the new names, or an empty one. Its name is
 * free.
 */
export async function createPowersetSeed(answers: PowersetAnswers): Promise<Powerset> {
  const { archetype, slot, mode, displayName, internalName, reference } = answers
  const ownClasses = await storageManager.list('Archetype')
  const stockClass = stockClassOf(archetype, ownClasses)
  const template = mode === 'template' ? await loadReferencePowerset(stockClass, slot, reference) : null
  const base = template ?? createEmptyPowerset(archetype, slot)
  const stored = await storageManager.list('Powerset')
  const name = freeName(
    internalName || base.name,
    stored.map(other => other.name),
  )
  const categoryKey = powersetCategory(archetype, slot, ownClasses)
  const powersetPath = `${categoryKey}.${name}`
  const origin = template && { _isClonedOrRenamed: true }
  const renamed = { ...base, ...origin, name, ...(displayName && { displayName, displayNameRaw: displayName }) }
  return {
    ...renamed,
    ...followedTexts(renamed, base),
    internalName: name,
    // Each power says it too: its form decides by that which texts change with the name.
    powers: base.powers.map(power => ({ ...power, ...origin })),
    archetypeTarget: archetype,
    type: slot,
    powersetPath,
    categoryKey,
    category: categoryKey,
    namingContext: { ...base.namingContext, archetype, categoryKey, sourcePath: powersetPath },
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
