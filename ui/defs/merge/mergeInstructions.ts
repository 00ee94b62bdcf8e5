/** What the user reads beside a fragment about how it is merged. `<Category>` and `<Set>` are meant literally. */
export const MERGE_INSTRUCTIONS = {
  // The caller passes the name of the manifest, which goes into the sentence unchecked.
  // `isIncludeList` accepts several such names, so a fixed text could point to the wrong one.
  // Letter case doesn't matter in `mergeIncludes` either: if `INCLUDE Defs/A.def` is there,
  // `include defs/a.def` isn't added a second time.
  classIncludes: (manifest: string) =>
    `These include lines are structurally merge-ready into the canonical ${manifest} manifest. The Merge Tool's ClassesDefMergeStrategy unions include lines case-insensitively.`,
  archetypeCategories:
    'This PowerCategory block is structurally merge-ready into the canonical Player_<Category>.categories file. The Merge Tool unions PowerSets entries case-insensitively.',
  inherentPowers:
    'Power blocks are structurally merge-ready into canonical Inherent_Inherent.powers. The Merge Tool adds new Power blocks by path and reports conflicts instead of overwriting canonical powers.',
  temporaryPowers:
    'Stack counter Power blocks merge into canonical Temporary_Powers_Temporary_Powers.powers via PowersMergeStrategy (add-by-path, conflict-on-redefinition).',
  inherentPowersets:
    'PowersetsMergeStrategy appends the missing Powers entries (with their Available/AI blocks) into the canonical Inherent.Inherent PowerSet block.',
  temporaryPowersets:
    'PowersetsMergeStrategy appends the counter Powers entries into the canonical Temporary_Powers.Temporary_Powers PowerSet block.',
  // Unlike the fixed text for archetypes above, with its literal `<Category>`, this one names the
  // file that the caller passes. `mergeBlocks` joins such lists in the same way, since every
  // category counts as shared there: sets A and B in their list, with `b` and C in ours, make
  // three entries, not four.
  categories: (stockFile: string) =>
    `CategoriesMergeStrategy unions PowerSets entries case-insensitively into the canonical ${stockFile} file.`,
  messages: 'MsMergeStrategy adds these PString keys into the target .ms string table before binning.',
  injection:
    'MANUAL structural merge: append the kGrantPower/Reward AttribMod (and optional HighlightEval/HighlightRing) to each target attack power in the powerset .powers file. App-created powersets receive this automatically at powerset export.',
  inspirationPowers:
    'Power blocks are structurally merge-ready into the canonical Inspirations_<Set>.powers file. The Merge Tool adds new Power blocks by path and reports conflicts instead of overwriting canonical powers.',
  inspirationPowersets:
    'PowersetsMergeStrategy appends the missing Powers entry (with its Available/AI block) into the canonical Inspirations.<Set> PowerSet block.',
} as const
