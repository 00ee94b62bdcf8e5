/*
 * Runs the whole validation on small sets and compares the issues it finds, mostly as text.
 * `check` starts from a set without faults and changes a few fields, so whatever is reported comes
 * from that change. The tests from `OWN` on take an imported set full of faults instead, and show
 * which of them are forgiven. Drafts pass through `normalizeStringFields` and
 * `deriveEnhancementAnalyses` before they are validated, because the checks read the analyzed
 * form.
 */
import { expect, test } from 'vitest'
import { addEnhancement } from '#ui/records/enhancements/addEnhancement.ts'
import { type BoostSetDraft, createDefaultBoostSet } from '#ui/records/enhancements/boostSetDraft.ts'
import { changeEnhancement } from '#ui/records/enhancements/editEnhancementSet.ts'
import { normalizeStringFields } from '#ui/records/enhancements/editStringField.ts'
import {
  createDefaultEnhancement,
  createDefaultEnhancementAttribMod,
  type EnhancementDraft,
} from '#ui/records/enhancements/enhancementDraft.ts'
import type { EnhancementSetContent } from '#ui/records/enhancements/enhancementSet.ts'
import type { StringFieldState } from '#ui/records/enhancements/stringField.ts'
import { deriveEnhancementAnalyses } from '../deriveAnalyses.ts'
import { buildRecipeIndex, EMPTY_RECIPE_INDEX } from '../recipeIndex.ts'
import { buildEnhancementSetValidation } from './validateEnhancementSet.ts'

/**
 * A category that the checks accept. Its path contains `boostsets`, which also keeps the hint
 * about the message export path away.
 */
const MELEE = 'defs/boostsets/Melee_Damage_Powers.powerinc'
/**
 * The smallest bonus without an issue. With one enhancement in the set, a MaxBoosts of 1 is just
 * within the limit.
 */
const BONUS = { MinBoosts: 1, MaxBoosts: 1, AutoPowers: ['Set_Bonus.A'] }

/** All issues of a set that is valid except for the given fields. */
function check(fields: Partial<BoostSetDraft>, enhancement: Partial<EnhancementDraft> = {}, count = 1, recipes = '') {
  const recipeIndex = buildRecipeIndex([['Sets.recipe', recipes]])
  // The cast widens the empty list, so that the loop can assign sets with enhancements to the same
  // variable.
  let set = {
    boostSet: { ...createDefaultBoostSet(), Name: 'Rust', DisplayName: 'P_Rust', AllowedPowerCategories: MELEE },
    enhancements: [] as readonly EnhancementDraft[],
  }
  // The same overrides go into each enhancement, so a given Name with a count of 2 yields two
  // enhancements of that name.
  for (let index = 0; index < count; index++) {
    // A newly added enhancement has no DisplayName, and its modifier has no Attrib. Both would be
    // errors, so they are filled in first. The overrides come last and can replace them again.
    set = changeEnhancement(addEnhancement(set), index, ({ AttribMods: [mod], ...one }) => ({
      ...one,
      DisplayName: 'P_Rust_A',
      AttribMods: mod ? [{ ...mod, Attrib: 'kFire' }] : [],
      ...enhancement,
    }))
  }
  // The fields of the case go in after the enhancements were added, so those are added to a set
  // named Rust whatever name the case gives it.
  const normal = normalizeStringFields({ ...set.boostSet, ...fields }, set.enhancements, new Set())
  // Just enough stock content for a clash of each kind: a set name, an enhancement name in lower
  // case as the checks expect it, and a message key.
  const stock = {
    setNames: ['Mako'],
    enhancementNames: new Set(['mako_a']),
    messageIds: new Set(['P_ENH_Rust_Rust_SetName']),
    recipeIndex,
    procDiscovery: new Set<string>(),
  }
  const analyzed = deriveEnhancementAnalyses(normal, stock)
  // The empty map means that the user has no other sets, so a taken enhancement name can come from
  // the game alone.
  const { issues, isReadyForExport } = buildEnhancementSetValidation(analyzed, stock, new Map())
  // As text, an issue can be filtered by its severity at the start and compared in one line.
  return { issues: issues.map(({ severity, field, message }) => `${severity} ${field}: ${message}`), isReadyForExport }
}

const LEVEL = 'error MinLevel: MinLevel must be between 1 and 50'
/**
 * The ID comes from the field's own value, so a case sets the DisplayName beside this state when
 * the ID matters.
 */
const generated: StringFieldState = { mode: 'generated', textValue: 'Rust', originReferenceValue: null }

test('a sound set is ready', () => {
  expect(check({ Bonuses: [BONUS] })).toEqual({ issues: [], isReadyForExport: true })
})

// Each row gives a title, changes to the set, changes to the enhancement, and the complete list of
// errors in the order of the checks. Some faults are listed twice because two checks look at them,
// such as the name of a stock set.
test.each<[string, Partial<BoostSetDraft>, Partial<EnhancementDraft>, errors: string[]]>([
  ['an emptied level', { MinLevel: null }, {}, [LEVEL]],
  [
    'levels the wrong way round',
    { MinLevel: 30, MaxLevel: 20 },
    {},
    ['error MinLevel: MinLevel must not exceed MaxLevel'],
  ],
  [
    'a name with a blank',
    { Name: 'Ru st' },
    {},
    ['error Name: BoostSet Name must contain only letters, numbers, and underscores'],
  ],
  [
    'the name of a stock set',
    { Name: 'MAKO' },
    {},
    [
      'error Name: BoostSet name "MAKO" already exists in reference data. Choose a different name or intentionally override.',
      'error BoostSet.Name: BoostSet name "MAKO" conflicts with existing reference data',
    ],
  ],
  [
    'a category that nothing is authored in',
    { AllowedPowerCategories: 'defs/boostsets/Melee_AoE_Powers.powerinc' },
    {},
    [
      'error AllowedPowerCategories: Category "Melee AoE" is reference-discovered but currently unsupported for safe export.',
      'error AllowedPowerCategories: Category "Melee AoE" is reference-discovered but intentionally unsupported for safe authoring.',
    ],
  ],
  [
    'bonuses that say nothing',
    { Bonuses: [{ MinBoosts: null, MaxBoosts: null, AutoPowers: [] }] },
    {},
    [
      'error Bonuses[0].MinBoosts: MinBoosts must be at least 1',
      'error Bonuses[0].MaxBoosts: MaxBoosts must be at least 1',
      'error Bonuses[0].AutoPowers: Set bonus must specify at least one AutoPower',
    ],
  ],
  [
    'a key that the game has',
    { DisplayName: 'P_ENH_Rust_Rust_SetName', StringFields: { DisplayName: generated } },
    {},
    [
      'error BoostSet.DisplayName: Generated P-string ID "P_ENH_Rust_Rust_SetName" collides with reference-data strings.',
    ],
  ],
  [
    'a generated text that is empty',
    {},
    { StringFields: { DisplayName: { ...generated, textValue: '' } } },
    [
      'error enhancements[0].DisplayName: Generated string is missing ID or source text; .ms export would be incomplete.',
    ],
  ],
  [
    'the name of an enhancement of the game',
    {},
    { Name: 'Mako_A', FullName: 'Boosts.Mako_A.Mako_A' },
    ['error enhancements[0].Name: The game has an enhancement named "Mako_A" already. Choose another name.'],
  ],
  [
    'a condition on another enhancement',
    {},
    { extras: { unknownTopLevelFields: { SlotRequires: 'Old_A' } } },
    [
      'error enhancements[0].extras.unknownTopLevelFields.SlotRequires: SlotRequires does not reference the renamed enhancement identity.',
    ],
  ],
  [
    'recipes that are gone',
    {},
    { Name: 'Crafted_Rust_A', FullName: '', wantsRecipes: true },
    [
      'error enhancements[0].RecipeLinkage: Recipe linkage editing is not supported for this enhancement schema.',
      'error enhancements[0].RecipeLinkage.templates: Recipe linkage is enabled but no reference-derived templates were discovered.',
      'error enhancements[0].SchemaSupport: Recipe linkage editing is blocked for unsupported schema.',
    ],
  ],
])('%s cannot be exported', (_, fields, enhancement, errors) => {
  const { issues, isReadyForExport } = check(fields, enhancement)
  // Warnings and infos are left out of the comparison. The row with `Crafted_Rust_A`, for one,
  // also gets the info about a lone variant.
  expect(issues.filter(issue => issue.startsWith('error'))).toEqual(errors)
  expect(isReadyForExport).toBe(false)
})

test('what is only unusual holds nothing up', () => {
  // The second bonus needs 1 boost like the first, so it doesn't rise, and its MaxBoosts of 2
  // exceeds the one enhancement. The literal `Power Surge` is reported by two checks, once as no
  // P-string and once as literal text.
  const { issues, isReadyForExport } = check(
    { DisplayName: 'Power Surge', Bonuses: [BONUS, { ...BONUS, MaxBoosts: 2 }] },
    { BoostsAllowed: ['kHamidon_Boost'], isAttuned: true },
  )
  expect(isReadyForExport).toBe(true)
  // Compares the full list, so moving a check in `findIssues` breaks this test even if the
  // findings stay the same.
  expect(issues).toEqual([
    'warning Bonuses[1].MaxBoosts: MaxBoosts exceeds number of enhancements in set',
    'warning DisplayName: DisplayName "Power Surge" is not a P-string format. Consider using "P" followed by digits for i18n compatibility.',
    'warning Bonuses[1].MinBoosts: Set bonus MinBoosts should increase sequentially. Current: 1, Previous: 1',
    'info enhancements: Detected 1 Hami-O specialized enhancement(s).',
    'info AllowedPowerCategories: No dedicated Hami-O include path was discovered in boostsets.def; include mapping stays on the selected supported category.',
    'info enhancements[0].AttribMods: Hami-O reference powers commonly include BoostModAllowed markers inside AttribMods.',
    'warning enhancements[0].Name: Hami-O naming convention usually uses Hamidon_/Synthetic_Hamidon_/Hydra_ prefixes.',
    'warning BoostSet.DisplayName: Literal text is allowed but should be converted to generated P-string for production-safe exports.',
  ])
})

// The warning depends on the copy's name and on whether a stock recipe rewards the original.
// Without such a recipe there is nothing to lose, and nothing is said.
test.each([
  ['Crafted_Rust_A', true, ['RecipeLinkage: Cloned enhancement reward path diverged']],
  ['Rust_A', true, ['Name: The recipes of the original stay behind']],
  ['Crafted_Rust_A', false, []],
])('a copy named %s of an enhancement with recipes: %s', (Name, hasRecipes, warnings) => {
  const referenceRewardPath = 'Boosts.Crafted_Mako_A.Crafted_Mako_A'
  // One stock recipe whose reward is the original's path, or no recipe text.
  const recipe = hasRecipes ? `DetailRecipe Mako\n{\n\tEnhancementReward ${referenceRewardPath}\n}\n` : ''
  const { issues } = check({}, { Name, FullName: '', referenceRewardPath, wantsRecipes: false }, 1, recipe)
  // The search covers the field as well as the message. The first row's warning is found through
  // `RecipeLinkage` in its field, the second's through its message.
  const said = issues.filter(issue => /^warning.*recipe/i.test(issue))
  // The lists must have the same length, so an empty one asserts that there is no such warning.
  expect(said).toEqual(warnings.map(warning => expect.stringContaining(`warning enhancements[0].${warning}`)))
})

/**
 * Keeps the part as its own imported reading. A later spread changes the outer fields and leaves
 * the reading as it was, which gives the validation something to compare with.
 */
const asImported = <Part extends object>(part: Part) => ({ ...part, importedText: { text: '', reading: part } })

/** A set of somebody's own server, with much that Tessmark itself would refuse. */
const OWN: EnhancementSetContent = {
  boostSet: asImported({
    ...createDefaultBoostSet(),
    Name: 'Mako',
    MaxLevel: 53,
    AllowedPowerCategories: 'Weather.powerinc',
    BoostLists: [{ Boosts: ['Boosts.Mako_A.Mako_A'] }],
    Bonuses: [BONUS, { ...BONUS, AutoPowers: [] }],
  }),
  enhancements: [
    asImported({
      ...createDefaultEnhancement(),
      Name: 'Mako_A',
      AttribMods: [
        { ...createDefaultEnhancementAttribMod(), Chance: 0.2, extras: { unknownFields: { Weather: '1' } } },
      ],
      extras: { unknownTopLevelFields: { SlotRequires: 'Other' } },
    }),
  ],
}
/**
 * The spread carries `importedText` along, so the changed set still counts as imported.
 */
const changeSet = (change: Partial<BoostSetDraft>) => ({ ...OWN, boostSet: { ...OWN.boostSet, ...change } })
const NO_TEXT = 'DisplayName is required'

// Forgiveness goes by place, message and value. MaxLevel 53 was there at the import, but 99 is a
// new value with the same message and stays an error. A second bonus without powers repeats a
// known error once too often. Removing the first bonus moves the faulty one from position 1 to 0,
// which doesn't matter, since the position within the set isn't compared.
test.each<[string, EnhancementSetContent, owner: string, errors: string[]]>([
  ['nothing', OWN, '', []],
  ['a level', changeSet({ MaxLevel: 50 }), '', []],
  ['a bonus less', changeSet({ Bonuses: OWN.boostSet.Bonuses.slice(1) }), '', []],
  ['another wrong level', changeSet({ MinLevel: 0 }), '', ['MinLevel must be between 1 and 50']],
  ['a wrong level to another', changeSet({ MaxLevel: 99 }), '', ['MaxLevel must be between 1 and 50']],
  [
    'one more bonus without powers',
    changeSet({ Bonuses: [...OWN.boostSet.Bonuses, { ...BONUS, AutoPowers: [] }] }),
    '',
    ['Set bonus must specify'],
  ],
  ['its name', changeSet({ Name: 'Other' }), '', ['BoostSet name "Other" already exists', 'BoostSet name "Other"']],
  ['an enhancement more', addEnhancement(OWN), '', [NO_TEXT, 'AttribMod must specify an Attrib']],
  ['nothing, but another set has its enhancement', OWN, 'Your set', ['Your set has an enhancement named "Mako_A"']],
])('an imported set may stay as it was, and what was changed since is checked: %s', (_, set, owner, errors) => {
  // Contains the names that `OWN` uses. They raise no error while they are the imported ones,
  // whereas renaming the set to `Other` hits a stock name.
  const stock = {
    setNames: ['Mako', 'Other'],
    enhancementNames: new Set(['mako_a']),
    messageIds: new Set<string>(),
    recipeIndex: EMPTY_RECIPE_INDEX,
    procDiscovery: new Set<string>(),
  }
  const analyzed = deriveEnhancementAnalyses(normalizeStringFields(set.boostSet, set.enhancements, new Set()), stock)
  // The key is in lower case, as the lookup expects. A row without an owner gets an empty map.
  const owners = new Map(owner ? [['mako_a', owner]] : [])
  const found = buildEnhancementSetValidation(analyzed, stock, owners)
  expect(found.errors.map(({ message }) => message)).toEqual(errors.map(error => expect.stringContaining(error)))
  // Readiness also depends on required fields and on having an enhancement, but what was missing
  // at the import already doesn't count against the set.
  expect(found.isReadyForExport).toBe(errors.length === 0)
})

test('enhancements among each other', () => {
  // This also lets issues about `FullName` through, since their field ends in the same letters.
  const names = ({ issues }: ReturnType<typeof check>) => issues.filter(issue => issue.includes('Name: '))
  // The duplicate is reported at the later index, the repeated variant at both. Two crafted ones
  // aren't a lone variant, so that hint is absent.
  expect(names(check({}, { Name: 'Crafted_X', FullName: '' }, 2))).toEqual([
    'error enhancements[1].Name: Duplicate enhancement name: Crafted_X',
    'error enhancements[0].Name: Multiple Crafted variants for base name "X"',
    'error enhancements[1].Name: Multiple Crafted variants for base name "X"',
  ])
  // `Boosts.Y.Y` doesn't contain `.Attuned_X`, hence the error. The hint names the base `X`,
  // without the prefix.
  expect(names(check({}, { Name: 'Attuned_X', FullName: 'Boosts.Y.Y' }))).toEqual([
    'error enhancements[0].FullName: FullName "Boosts.Y.Y" does not match enhancement Name "Attuned_X"',
    'info enhancements[0].Name: Only one variant exists for "X". Confirm this is intentional for crafted/attuned pairing.',
  ])
})
