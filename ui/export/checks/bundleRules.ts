/*
 * Maps each content type to the functions that check its exported files and list the files that
 * belong with them. Callers get an entry from `findBundleRules`, which passes their spelling of
 * the type through `findKindName` before the lookup. The table's type demands an entry for every
 * `ContentType`, so a new type doesn't compile without one. The entries mostly adapt arguments;
 * the checks themselves are in the imported validators.
 */
import { findKindName } from '#ui/kit/contentKinds.ts'
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { getInspirationSetName } from '#ui/records/inspirations/inspirationPower.ts'
import type { Loose } from '#ui/records/loose.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { validateAnimationBundle } from './animations/animationBundle.ts'
import { filesOfArchetype, validateArchetypeBundle } from './archetypes/archetypeBundle.ts'
import { validateRecipeBundle, validateSalvageBundle } from './crafting/craftingBundles.ts'
import type { ExpectedCompanionFile } from './expectedCompanionFile.ts'
import { listIncarnateFiles, validateIncarnateBundle } from './incarnates/incarnateBundle.ts'
import { listMechanicFiles, validateMechanicBundle } from './inherent-powers/mechanicBundle.ts'
import { validateInspirationBundle } from './inspirations/inspirationBundle.ts'
import { validateNpcBundle } from './npcs/npcBundle.ts'
import { validatePowerBundle } from './powerBundle.ts'
import { filesOfNaming, validatePowersetBundle } from './powersets/powersetBundle.ts'
import type { ValidationIssue } from './validationIssue.ts'

/**
 * Both members are optional, so a caller must allow for their absence: Animation, Salvage and
 * Recipe list no expected files.
 */
interface BundleRules<R> {
  /** Takes the type as its caller spells it, for the messages. */
  check?: (record: Loose<R>, files: readonly ExportFile[], entityType: string) => ValidationIssue[]
  expectedFiles?: (record: Loose<R>) => readonly ExpectedCompanionFile[]
}

/**
 * Suits kinds whose companion files are all mandatory and need no note.
 */
const required = (...filenames: string[]): ExpectedCompanionFile[] =>
  filenames.map(filename => ({ filename, required: true, notes: '' }))

/** How the files of each content type are checked, and which of them belong together. */
const BUNDLE_RULES: { readonly [T in ContentType]: BundleRules<ContentTypes[T]> } = {
  Powerset: {
    check: (powerset, files) => validatePowersetBundle(powerset, files, { naming: namingOf(powerset) }),
    expectedFiles: powerset => {
      // File names can be derived only from a naming that is ok. Otherwise no files are expected,
      // while the check above still receives the failed naming.
      const naming = namingOf(powerset)
      return naming.ok ? required(...Object.values(filesOfNaming(naming))) : []
    },
  },
  Archetype: {
    check: validateArchetypeBundle,
    expectedFiles: archetype => required(...Object.values(filesOfArchetype(archetype))),
  },
  TemporaryPower: {
    check: (_, files, entityType) => validatePowerBundle(entityType, files),
    // These names don't depend on the record: any two temporary powers expect the same three
    // files.
    expectedFiles: () =>
      required('Temporary_Powers_Temporary_Powers.powers', 'Temporary_Powers.powersets', 'Temporary_Powers.categories'),
  },
  Inspiration: {
    check: (_, files) => validateInspirationBundle(files),
    // Only the first name varies with the record: a set name of `Small` would give
    // `Inspirations_Small.powers`.
    expectedFiles: inspiration =>
      required(
        `Inspirations_${getInspirationSetName(inspiration)}.powers`,
        'Inspirations.powersets',
        'Player_Inspirations.categories',
        'Player_Inspirations.ms',
      ),
  },
  InherentPower: {
    check: (_, files, entityType) => validatePowerBundle(entityType, files),
    expectedFiles: () =>
      required('Inherent_Inherent.powers', 'Inherent.powersets', 'Player_Inherent.categories', 'Player_Inherent.ms'),
  },
  InherentMechanic: {
    check: validateMechanicBundle,
    expectedFiles: listMechanicFiles,
  },
  IncarnatePower: {
    check: validateIncarnateBundle,
    // `listIncarnateFiles` gives bare names, which need wrapping; `listMechanicFiles` above
    // returns whole entries and is used directly.
    expectedFiles: power => required(...listIncarnateFiles(power)),
  },
  Animation: { check: validateAnimationBundle },
  NPC: {
    check: (_, files) => validateNpcBundle(files),
    // Falls back to `NPC.nd` when the record yields no name for files.
    expectedFiles: npc => required(`${nameInFiles(npc) || 'NPC'}.nd`),
  },
  Salvage: { check: (_, files) => validateSalvageBundle(files) },
  Recipe: { check: validateRecipeBundle },
}

/**
 * The widened type no longer ties a record to its kind, so the caller must pass `check` a record
 * of the type that it looked up.
 */
const rulesByKind = new Map<string | undefined, BundleRules<object>>(Object.entries(BUNDLE_RULES))

export const findBundleRules = (entityType: string) => rulesByKind.get(findKindName(entityType))
