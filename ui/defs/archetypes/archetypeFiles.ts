/*
 * Writes the files that bring an archetype into the game: its class definition, fragments for the
 * game's class lists and power categories, and the texts that players read.
 * `buildArchetypeExports` runs the writers one after another for one archetype. They share no
 * state, but their files refer to each other by names and keys, which agree because the writers
 * take them from the same helpers: `classStemOf` for the class file, `classMessages` for its texts
 * and `categoryNameKey` for the categories. A name changed in one writer alone would break such a
 * reference.
 */
import { type ArchetypeRecord, isVillainArchetype } from '#ui/records/archetypes/archetype.ts'
import { TAKE_DEFINITIONS } from '#ui/records/archetypes/stockClass.ts'
import { collator } from '#ui/records/collation.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { isImported } from '#ui/records/importedText.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf } from '#ui/records/looseValue.ts'
import { nameInFiles, plainName } from '#ui/records/nameInFiles.ts'
import { makeFragment } from '../merge/makeFragment.ts'
import { MERGE_INSTRUCTIONS } from '../merge/mergeInstructions.ts'
import { powersFragment } from '../merge/stockFragments.ts'
import { categoryNameKey, categoryText } from '../text/categoryKey.ts'
import { GENERATED_HEADER, oneLine, quoteDefString } from '../text/defText.ts'
import { writePowerCategoryBlock } from '../text/stockBlocks.ts'
import { archetypeIconName, classMessages, classNameOf, classStemOf } from './archetypeNames.ts'
import { baseClassOf, type FindStockClass } from './baseClass.ts'
import { writeClassDef } from './classFile.ts'
import { buildClassFromReference, type HeaderOverrides } from './classFromReference.ts'
import { emptiedFields, findImportedClass, keptMessageKeys } from './importedClass.ts'
import { writeStandaloneClassDef } from './standaloneClass.ts'

type Archetype = Loose<ArchetypeRecord>

/** Undefined for an empty field, which then keeps the value of the stock class. */
const own = (value: string | null | undefined) => textOf(value).trim() || undefined

/**
 * Collects the header values that replace those of the base class. The name, the message keys and
 * the icon have a value in every case, the icon by a generated name if the user gave none. The
 * other fields are undefined if they are blank.
 */
function ownHeader(archetype: Archetype): HeaderOverrides {
  const name = classNameOf(archetype)
  const messages = classMessages(archetype)
  return {
    Name: `Class_${name}`,
    DisplayName: messages.name.key,
    PrimaryCategory: own(archetype.primaryCategory),
    SecondaryCategory: own(archetype.secondaryCategory),
    PowerPoolCategory: own(archetype.powerPoolCategory),
    DisplayShortHelp: messages.shortHelp.key,
    DisplayHelp: messages.help.key,
    Icon: own(archetype.icon) ?? archetypeIconName(name, isVillainArchetype(archetype)),
    AllowedOrigins: own(archetype.allowedOrigins),
    SpecialRestrictions: own(archetype.specialRestrictions),
    ConnectHpAndStatus: own(archetype.connectHpAndStatus),
  }
}

/** Writes the class file: a copy of the stock class, or of the imported one, with the user's changes. */
export function serializeArchetypeClassDef(archetype: Archetype, findStockClass: FindStockClass): ExportFile {
  const baseId = textOf(archetype.baseArchetypeId)
  const base = baseClassOf(archetype, findStockClass)
  if (base) {
    const stem = classStemOf(archetype)
    // `kept` and `emptied` matter only for an imported class. With a `baseArchetypeId` the base is
    // a stock class, and both stay empty.
    const kept = baseId ? {} : keptMessageKeys(archetype, base)
    const emptied = baseId ? {} : emptiedFields(archetype, base)
    // The order counts, as later spreads win: `emptied` replaces the archetype's own values, and
    // `kept` replaces both, so a message key that is kept from the import isn't overwritten by a
    // new one.
    const header = { ...ownHeader(archetype), ...emptied, ...kept }
    const entry = buildClassFromReference(base, header, stem, archetype.statOverrides)
    const keys = Object.values(kept)
    // `inheritedPStrings` passes on the message keys that the file keeps from the imported class.
    // It is absent for a stock base, but may be an empty list for an import.
    return { filename: `${stem}.def`, content: writeClassDef(entry), ...(!baseId && { inheritedPStrings: keys }) }
  }

  // Reached only if no base class was found. Without a base id the standalone file is returned as
  // it is. With one, the lookup has failed, and the file gets a warning at its top.
  const standalone = writeStandaloneClassDef(archetype)
  if (!baseId) return standalone
  const warning = [
    `// WARNING: Reference archetype "${oneLine(baseId)}" was not found in the bundled index.\n`,
    `// This file will NOT bin correctly. To get that class, ${TAKE_DEFINITIONS}.\n\n`,
  ]
  return { ...standalone, content: warning.join('') + standalone.content }
}

/** The class text in an archetype's `defFileContent`, changed to the archetype's current names. */
export const importedClassText = (archetype: Archetype): string | undefined =>
  !archetype.baseArchetypeId && !isImported(archetype) && findImportedClass(archetype)
    ? serializeArchetypeClassDef({ ...archetype, statOverrides: null }, () => undefined).content
    : undefined

function includeFragment(manifest: string, archetypes: readonly Archetype[]): ExportFile[] {
  // A list without archetypes gets no fragment, so the export of a single hero has one for
  // `classes.def` only.
  if (archetypes.length === 0) return []
  // Archetypes with the same stem share one class file, and the set makes sure that it is included
  // once.
  const includes = new Set(archetypes.map(archetype => `include defs/classes/${classStemOf(archetype)}.def\n`))
  const content = [
    GENERATED_HEADER,
    '// Tessmark: include manifest fragment for custom archetypes.\n',
    `// This will be merged into the game's existing ${manifest}.\n`,
    ...[...includes].toSorted(collator.compare),
  ]
  // `villain_classes.def` becomes `villain_classes_FRAGMENT.def`, while the target path below
  // keeps the name of the real list.
  const filename = manifest.replace('.def', '_FRAGMENT.def')
  return [makeFragment(filename, content.join(''), `data/defs/${manifest}`, MERGE_INSTRUCTIONS.classIncludes(manifest))]
}

/** The lines that include the class files in the game. Heroes and villains have a list each. */
export function buildClassesIncludeFragments(archetypes: readonly Archetype[] = []): ExportFile[] {
  // Without this filter, an archetype with no name would be included under the fallback `Unnamed`
  // of `classNameOf`.
  const named = archetypes.filter(archetype => nameInFiles(archetype) !== '')
  return [
    ...includeFragment(
      'classes.def',
      named.filter(archetype => !isVillainArchetype(archetype)),
    ),
    ...includeFragment('villain_classes.def', named.filter(isVillainArchetype)),
  ]
}

/**
 * `setNames` has no duplicates and no category in front; the category is added where the paths are
 * written.
 */
export interface CategoryGroup {
  category: string
  setNames: readonly string[]
}

/** The archetype's powersets, grouped by category. Primary and secondary sets in the same category are one group. */
export function archetypeCategoryGroups(archetype: Archetype): CategoryGroup[] {
  const groups = new Map<string, Set<string>>()
  for (const [category, sets] of [
    ['primaryCategory', archetype.primaryPowersets],
    ['secondaryCategory', archetype.secondaryPowersets],
  ] as const) {
    const key = nameInFiles(archetype, category)
    const names = listOf(sets).map(plainName).filter(Boolean)
    // Adds to what the primary sets may have stored under the same key. Primary sets `Gears` and
    // `Birds` with secondary sets `Birds` and `Springs` in one category give `Gears`, `Birds`,
    // `Springs`. A category without a name or without sets makes no group.
    if (key && names.length > 0) groups.set(key, new Set([...(groups.get(key) ?? []), ...names]))
  }
  return Array.from(groups, ([category, setNames]) => ({ category, setNames: [...setNames] }))
}

/**
 * Makes one fragment for each group. Set `Gears` in category `Clock_Pets` is listed as
 * `Clock_Pets.Gears` in `Player_Clock_Pets.categories`.
 */
export const buildArchetypeCategoriesFragments = (archetype: Archetype): ExportFile[] =>
  archetypeCategoryGroups(archetype).map(({ category, setNames }) => {
    const paths = setNames.map(name => `${category}.${name}`)
    const content = `${GENERATED_HEADER}\n${writePowerCategoryBlock(category, categoryNameKey(category), paths)}`
    return powersFragment(`Player_${category}.categories`, content, MERGE_INSTRUCTIONS.archetypeCategories)
  })

export function serializeClassMessageStore(archetype: Archetype): ExportFile {
  const className = `Class_${classNameOf(archetype)}`
  const { name, shortHelp, help } = classMessages(archetype)
  // Uses the same groups as the category fragments, so each name key that those refer to gets its
  // text here.
  const categories = archetypeCategoryGroups(archetype).map(({ category }) => ({
    key: categoryNameKey(category),
    text: categoryText(category),
  }))
  // A key can come from the record as stored, so `oneLine` keeps it from breaking its entry in
  // two.
  const content = [
    GENERATED_HEADER,
    `// ${className} display strings.\n`,
    '// These are referenced by the archetype .def via DisplayName/DisplayShortHelp/DisplayHelp.\n',
    '\n[en-us]\n',
    ...[name, shortHelp, help, ...categories].map(({ key, text }) => `${oneLine(key)} ${quoteDefString(text)}\n`),
  ]
  return { filename: `${className}.ms`, content: content.join('') }
}

export const buildArchetypeExports = (archetype: Archetype, findStockClass: FindStockClass): ExportFile[] => [
  serializeArchetypeClassDef(archetype, findStockClass),
  ...buildClassesIncludeFragments([archetype]),
  ...buildArchetypeCategoriesFragments(archetype),
  serializeClassMessageStore(archetype),
]
