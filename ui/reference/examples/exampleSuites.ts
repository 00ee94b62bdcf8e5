import { parseAnimationSource } from '#ui/defs/animations/readAnimation.ts'
import { findImportedClass } from '#ui/defs/archetypes/importedClass.ts'
import { withListedPowersets } from '#ui/defs/archetypes/listedPowersets.ts'
import { parseArchetypeDef, withoutClassPrefix } from '#ui/defs/archetypes/readArchetype.ts'
import { withStringTexts } from '#ui/defs/enhancements/withStringTexts.ts'
import { parseIncarnatePowerDef } from '#ui/defs/incarnates/readIncarnatePower.ts'
import { parseInherentPowerDef } from '#ui/defs/inherent-powers/readInherentPower.ts'
import { withEffectsText } from '#ui/defs/inspirations/inspirationMessages.ts'
import { parseInspirationDef } from '#ui/defs/inspirations/readInspiration.ts'
import { withMessageTexts } from '#ui/defs/messages/messageTexts.ts'
import { parseNpcDef } from '#ui/defs/npcs/readNpc.ts'
import { parsePowersetImport } from '#ui/defs/powersets/parsePowersetImport.ts'
import { setWithoutPowers } from '#ui/defs/powersets/setWithoutPowers.ts'
import { parseTemporaryPowerDef } from '#ui/defs/temporary-powers/readTemporaryPower.ts'
import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'
import { findSourceBlock, listSourceBlocks } from '#ui/defs/text/sourceBlocks.ts'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { findCategoryByIncludePath } from '#ui/records/enhancements/boostSetCategories.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { humanizeInternalName, isMessageKey } from '#ui/records/messageKeys.ts'
import { importedPower } from '#ui/records/powersets/importedPower.ts'
import { importedPowerset } from '#ui/records/powersets/importedPowerset.ts'
import { normalizePowerset } from '#ui/records/powersets/normalizePowerset.ts'
import { loadArchetypeCatalog } from '../archetypeCatalog.ts'
import { withReferences } from '../enhancements/withReferences.ts'
import { POWERSET_TYPES, typeOfPlace } from '../powersets/powersetCategory.ts'
import { type ExampleSuite, exampleSuite, type SuiteRow } from './exampleSuite.ts'
import { parseBoostSetExample, parseRecipeExample, parseSalvageExample } from './namedBlocks.ts'

/**
 * A class with tables keeps its whole imported text. An older file has no tables, and nothing beyond the record's
 * fields, so its text is only stored in `defFileContent`.
 */
const archetype: SuiteRow['recordOf'] = (parsed, source) =>
  findImportedClass({ defFileContent: source }) ? parsed : { ...parsed, defFileContent: source }

/**
 * The power blocks of a file by their paths in lower case, exactly as the file has them. Of two with the same path, the
 * first one counts, as for the readers.
 */
const powerSources = (file: string): ReadonlyMap<string, string> =>
  new Map(
    listSourceBlocks(file, 'Power')
      .toReversed()
      .map(({ name, source }) => [name.toLowerCase(), source]),
  )

/**
 * Reads a powerset with its powers. If the powers are inside the set's block, the reader takes the type of the first
 * power for that of the set.
 */
function powerset(parsed: object, source: string, file: string) {
  const type = textOf(fieldsOf(parsed).type)
  const blocks = powerSources(file)
  const { powers = [] }: { powers?: readonly object[] } = parsed
  const imported = powers.map(power => {
    const text = blocks.get(textOf(fieldsOf(power).powerPath).toLowerCase())
    return text ? importedPower(power, text) : power
  })
  const set = {
    ...parsed,
    powers: imported,
    type: POWERSET_TYPES.includes(type) ? type : 'Primary',
    defFileContent: source,
  }
  const block = findSourceBlock(source, 'PowerSet', textOf(fieldsOf(parsed).powersetPath))
  if (!block) return normalizePowerset(set)
  const { text, listed } = setWithoutPowers(block, path => blocks.has(path.toLowerCase()))
  return importedPowerset(set, text, listed)
}

/** Corrects the type of a powerset: its category tells whether it is the secondary one of its class. */
async function withTypeOfPlace(record: object) {
  const { type, archetypeTarget, categoryKey } = normalizePowerset(record)
  if (type !== 'Primary') return record
  await loadArchetypeCatalog()
  return { ...record, type: typeOfPlace({ archetypeTarget, categoryKey }) }
}

/**
 * Moves the help text to the description, which is its name in forms. An export writes it back as the help, unless
 * there is another help text.
 */
function withHelpAsDescription(parsed: object): object {
  const { displayHelp } = fieldsOf(parsed)
  return displayHelp && !isMessageKey(displayHelp) ? { ...parsed, description: displayHelp, displayHelp: '' } : parsed
}

/**
 * Shortens the name and the type of a temporary power. The reader returns its whole path, and the type as files have
 * it. The life time becomes the duration: an export writes either on the same line, and the form asks for the duration.
 */
function temporaryPower(parsed: object) {
  const { name, displayName, effectType, lifeTime, duration } = fieldsOf(parsed)
  return {
    ...withHelpAsDescription(parsed),
    name: lastPathSegment(textOf(name)),
    displayName: displayName === name ? humanizeInternalName(name) : displayName,
    effectType: typeInForms(textOf(effectType)),
    duration: lifeTime || duration,
    lifeTime: null,
  }
}

/** Returns the type of a power as forms have it, which is shorter than in files. */
const typeInForms = (type: string) => type.replace(/^k(?=(?:Click|Toggle|Auto)$)/, '')

function inherentPower(parsed: object) {
  const { powerType, effectType, ...power } = fieldsOf(parsed)
  return { ...power, effectType: typeInForms(textOf(effectType) || textOf(powerType)) }
}

/** Removes the display name of salvage or a recipe whose text has none: the reader has made it from the internal name. */
const withoutMadeUpName = (parsed: object) => ({ ...parsed, displayName: textOf(fieldsOf(parsed).DisplayName) })

/**
 * Sets the category of an imported enhancement set, which the editor otherwise gets from the user. Its enhancements get
 * their blocks from the file, since their reader has changed the spelling of the keys.
 */
function enhancementSet(parsed: object, source: string, file: string) {
  const { name, displayName, boostSet, enhancements } = fieldsOf(parsed)
  const path = textOf(fieldsOf(boostSet).IncludePath)
  const AllowedPowerCategories = findCategoryByIncludePath(path)?.includePath ?? path
  const reading = { ...fieldsOf(boostSet), AllowedPowerCategories }
  const blocks = powerSources(file)
  const withSource = (enhancement: object) => {
    const text = blocks.get(textOf(fieldsOf(enhancement).FullName).toLowerCase())
    return text ? { ...enhancement, importedText: { text, reading: enhancement } } : enhancement
  }
  return {
    Name: name,
    DisplayName: displayName,
    displayName,
    boostSet: { ...reading, importedText: { text: source, reading } },
    enhancements: Array.isArray(enhancements) ? enhancements.map(withSource) : [],
    defFileContent: source,
    lastSaved: new Date().toISOString(),
  }
}

/** Every kind of content that can be made from the text of a definition file. */
export const EXAMPLE_SUITES: Readonly<Record<ExampleKey, ExampleSuite>> = {
  powerset: exampleSuite({
    kind: 'Powerset',
    acceptedExtensions: ['.def', '.powers', '.powersets', '.categories'],
    companions: ['.ms'],
    targetPlaceholder: 'Blaster_Ranged.Fire_Blast',
    keywords: ['PowerSet'],
    parser: parsePowersetImport,
    keepsKeys: true,
    takesIn: withMessageTexts,
    recordOf: powerset,
    completeTemplate: normalizePowerset,
    placed: withTypeOfPlace,
  }),
  archetype: exampleSuite({
    kind: 'Archetype',
    acceptedExtensions: ['.def'],
    companions: ['.categories', '.ms'],
    targetPlaceholder: 'Blaster',
    keywords: ['Class', 'ClassDef', 'Archetype'],
    ownNameOf: withoutClassPrefix,
    hasOwnFile: true,
    parser: parseArchetypeDef,
    takesIn: (archetype, _, categories) => withListedPowersets(archetype, categories),
    recordOf: archetype,
  }),
  inherent: exampleSuite({
    kind: 'InherentPower',
    acceptedExtensions: ['.def', '.powers'],
    companions: ['.powersets', '.ms'],
    targetPlaceholder: 'QuickRecovery',
    keywords: ['Power'],
    parser: parseInherentPowerDef,
    recordOf: inherentPower,
  }),
  temporary: exampleSuite({
    kind: 'TemporaryPower',
    acceptedExtensions: ['.def', '.powers'],
    companions: ['.powersets', '.ms'],
    targetPlaceholder: 'EMP_Glove',
    keywords: ['Power'],
    parser: parseTemporaryPowerDef,
    recordOf: temporaryPower,
  }),
  incarnate: exampleSuite({
    kind: 'IncarnatePower',
    acceptedExtensions: ['.def', '.powers'],
    companions: ['.powersets', '.ms'],
    targetPlaceholder: 'Incarnate.Judgement.Ion',
    keywords: ['Power'],
    parser: parseIncarnatePowerDef,
    // The record already has its imported text, so it needs no second copy.
    recordOf: parsed => ({ ...parsed, extras: { ...fieldsOf(fieldsOf(parsed).extras), rawSource: '' } }),
  }),
  npc: exampleSuite({
    kind: 'NPC',
    acceptedExtensions: ['.nd', '.def', '.npc'],
    targetPlaceholder: 'Reese',
    keywords: ['NPCDef', 'NPC'],
    parser: parseNpcDef,
    recordOf: parsed => parsed,
  }),
  animation: exampleSuite({
    kind: 'Animation',
    acceptedExtensions: ['.pfx', '.anim', '.def', '.json'],
    targetPlaceholder: 'FireBlast_Attack',
    keywords: [],
    parser: parseAnimationSource,
    recordOf: (parsed, sourceContent) => ('fields' in parsed ? parsed : { ...parsed, sourceContent }),
  }),
  salvage: exampleSuite({
    kind: 'Salvage',
    acceptedExtensions: ['.salvage', '.def'],
    targetPlaceholder: 'Circuit_Board',
    keywords: ['Salvage'],
    parser: parseSalvageExample,
    recordOf: withoutMadeUpName,
  }),
  recipe: exampleSuite({
    kind: 'Recipe',
    acceptedExtensions: ['.recipe', '.def'],
    targetPlaceholder: 'Recipe_Circuit_Board',
    keywords: ['DetailRecipe'],
    parser: parseRecipeExample,
    recordOf: withoutMadeUpName,
  }),
  enhancement: exampleSuite({
    kind: 'EnhancementSet',
    acceptedExtensions: ['.def'],
    companions: ['.powers', '.ms', '.recipe'],
    targetPlaceholder: 'Accurate_Defense_Debuff',
    keywords: ['BoostSet'],
    parser: parseBoostSetExample,
    keepsKeys: true,
    takesIn: withStringTexts,
    recordOf: enhancementSet,
    placed: withReferences,
  }),
  inspiration: exampleSuite({
    kind: 'Inspiration',
    acceptedExtensions: ['.powers', '.def'],
    companions: ['.powersets', '.ms'],
    targetPlaceholder: 'Respite',
    keywords: ['Power'],
    parser: parseInspirationDef,
    takesIn: withEffectsText,
    recordOf: withHelpAsDescription,
  }),
}

const suitesByKey: ReadonlyMap<string, ExampleSuite> = new Map(Object.entries(EXAMPLE_SUITES))

/** Returns the suite with that key. */
export const getExampleSuite = (key: string | null | undefined): ExampleSuite | null =>
  suitesByKey.get(key ?? '') ?? null
