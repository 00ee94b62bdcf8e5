/*
 * Defines the record of a powerset, with its own texts, the values that place it in the game's
 * files, and its powers and pets nested inside, and makes an empty one. `namingOf` later combines
 * the name, archetype, type and style into paths.
 */
import type { AssetRefs } from '../assetReference.ts'
import type { DefFields } from '../defValue.ts'
import type { ReferenceSeed } from '../referenceSeed.ts'
import type { Pet } from './pet.ts'
import type { Power } from './power.ts'

export interface Powerset {
  name: string
  displayName: string
  displayNameRaw: string
  displayNameKey: string
  displayShortHelpRaw: string
  displayShortHelpKey: string
  displayHelpRaw: string
  displayHelpKey: string
  /**
   * If no style is given, `namingOf` chooses one by this: with `Secondary`, a Blaster gets
   * `Manipulation`, and with `Primary`, `Ranged`.
   */
  type: string
  archetypeTarget: string
  style: string
  description: string
  displayShortHelp: string
  displayHelp: string
  icon: string
  costumeKeys: string
  costumeParts: string
  categoryKey: string
  powersetPath: string
  /**
   * Its archetype, style and category key stand in where the powerset's own are empty.
   */
  namingContext: { archetype: string; style: string; categoryKey: string; sourcePath: string }
  assetRefs: AssetRefs
  extras: { unknownTopLevelFields: DefFields; referenceSeed?: ReferenceSeed }
  powers: Power[]
  pets: Pet[]
  showInSlideshow: boolean
  internalName?: string
  category?: string
  iconName?: string
  categoryDisplayName?: string
  categoryDisplayNameRaw?: string
  categoryDisplayNameKey?: string
  _isClonedOrRenamed?: boolean
}

/**
 * Each call builds new lists and inner objects, so adding a power to one new powerset leaves
 * others alone.
 */
export const newPowerset = (name = ''): Powerset => ({
  name,
  displayName: '',
  displayNameRaw: '',
  displayNameKey: '',
  displayShortHelpRaw: '',
  displayShortHelpKey: '',
  displayHelpRaw: '',
  displayHelpKey: '',
  type: 'Primary',
  archetypeTarget: '',
  style: '',
  description: '',
  displayShortHelp: '',
  displayHelp: '',
  icon: '',
  costumeKeys: '',
  costumeParts: '',
  categoryKey: '',
  powersetPath: '',
  namingContext: { archetype: '', style: '', categoryKey: '', sourcePath: '' },
  assetRefs: { modelReference: null, fxReference: null },
  extras: { unknownTopLevelFields: {} },
  powers: [],
  pets: [],
  showInSlideshow: false,
})
