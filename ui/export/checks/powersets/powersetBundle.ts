/*
 * Checks that the generated files of a powerset agree with the record and with one another. The
 * naming gives the expected filenames and the set's path; the record gives the names of the
 * powers. From there the definitions in .powers are compared with the record, the references in
 * .powersets with those definitions, the category with the set's path, and the string table with
 * the expected keys. A missing file is reported and the checks that read its content are mostly
 * left out, so the others still run. Nothing is changed; the result is one list of issues.
 */
import { listDefBlockNames } from '#ui/defs/text/defBlocks.ts'
import { stripLineComments } from '#ui/defs/text/defComments.ts'
import { counted } from '#ui/kit/counted.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'
import { listOf, textOf } from '#ui/records/looseValue.ts'
import { buildMessageKey } from '#ui/records/messageKeys.ts'
import { nameInFiles } from '#ui/records/nameInFiles.ts'
import type { Power } from '#ui/records/powersets/power.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import type { PowersetExportNaming } from '#ui/records/powersets/powersetNaming.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { clueToName } from '../../references/clueTo.ts'
import { findNamed } from '../../references/outgoingReferences.ts'
import { storedNames } from '../../references/projectNames.ts'
import { isStockArchetype, isStockCategory } from '../../references/stockArchetype.ts'
import { collectCaptures } from '../defProbes.ts'
import { checkExpectedTexts } from '../stringTableLinkage.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'

const GROUP = 'Powerset Structure'

/**
 * Goes through `isSameName`, because imported files may spell a path with other capitals than the
 * record does.
 */
const hasName = (names: readonly string[], name: string) => names.some(other => isSameName(other, name))

const fault = (group: string, message: string, fileName = '') => makeIssue('error', group, message, { fileName })

/** The four files of a powerset by what they hold, in the order in which they are made. */
export function filesOfNaming({ categoryKey, powersetPath }: PowersetExportNaming) {
  // A string pattern replaces the first dot alone: Blaster_Ranged.Ember becomes
  // Blaster_Ranged_Ember.powers. The keys also appear in the messages about missing files.
  return {
    powers: `${powersetPath.replace('.', '_')}.powers`,
    powersets: `${categoryKey}.powersets`,
    categories: `Player_${categoryKey}.categories`,
    strings: `Player_${categoryKey}.ms`,
  }
}

/** The names in lines such as `Powers Blaster_Ranged.Archery.Aim`, which may have quotes or a comment. */
const listedNames = (text: string, keyword: string) =>
  collectCaptures(
    stripLineComments(text),
    new RegExp(String.raw`^[^\S\r\n]*${keyword}s?[^\S\n]+"?([^\s{"]+)"?[^\S\n]*\r?$`, 'gim'),
  )

/** Checks that the first block of a file has the expected path. */
function checkFirstBlock(file: ExportFile, keyword: string, group: string, expected: string): ValidationIssue[] {
  const [first] = listDefBlockNames(file.content, keyword)
  if (first && isSameName(first, expected)) return []
  // Keeps the dot, so Player_Blaster_Ranged.categories gives `.categories` for the message.
  const ending = file.filename.slice(file.filename.lastIndexOf('.'))
  const message = first
    ? `${keyword} path mismatch. Expected ${expected}, found ${first}.`
    : `Generated ${ending} file has no ${keyword} block.`
  return [fault(group, message, file.filename)]
}

function checkPowers(file: ExportFile | undefined, defined: readonly string[], expected: readonly string[]) {
  // When the file is missing, `defined` is empty and each expected power is reported. The message
  // about a file without blocks needs a file, so it isn't added then.
  const missing = expected.filter(path => !hasName(defined, path))
  return [
    ...(file && defined.length === 0
      ? [fault(GROUP, 'Generated .powers file contains no Power blocks.', file.filename)]
      : []),
    ...missing.map(path => fault(GROUP, `Power definition missing from .powers file: ${path}`, file?.filename)),
  ]
}

/** Warns of powers without effects. That is no error, because a power may exist only for its requirements. */
function checkEffects(powers: readonly Loose<Power>[], fileName?: string): ValidationIssue[] {
  // Entries in `unknownBlocks` count as well as modifiers, so a power that has nothing but those
  // is not called idle.
  const idle = powers
    .filter(({ attribMods, extras }) => listOf(attribMods).length + listOf(extras?.unknownBlocks).length === 0)
    .map(nameOf)
  if (idle.length === 0) return []
  const message = `${counted(idle.length, 'power has', 'powers have')} no effects yet: ${idle.join(', ')}.`
  return [makeIssue('warning', GROUP, message, { fileName })]
}

function checkReferences(file: ExportFile, defined: readonly string[], powerCount: number): ValidationIssue[] {
  const { filename: fileName, content } = file
  // The pattern takes Power and Powers, but not PowerSet, because white space has to follow the
  // keyword.
  const references = listedNames(content, 'Power')
  const issues = references
    .filter(reference => !hasName(defined, reference))
    .map(reference => `Powersets reference "${reference}" but .powers file does not define it.`)
    .map(message => fault('Powerset Linkage', message, fileName))
  // If the record has no powers either, both numbers are 0 and this error comes without the count
  // warning below.
  if (references.length === 0)
    issues.unshift(fault(GROUP, 'Generated .powersets file has no referenced Powers entries.', fileName))
  // Counts lines, not different names: Spark listed twice and Flare_Up once make 3 against 2
  // powers, although each reference has its definition.
  if (references.length !== powerCount) {
    const message = `Referenced power count (${references.length}) differs from editor power count (${powerCount}).`
    issues.push(makeIssue('warning', 'Powerset Linkage', message, { fileName }))
  }
  return issues
}

function checkCategory(file: ExportFile, categoryKey: string, powersetPath: string): ValidationIssue[] {
  const message = `Category file does not reference the generated powerset path ${powersetPath}.`
  // The two checks are independent: a file may have the right block and list another set, or list
  // the right set outside of any block.
  return [
    ...checkFirstBlock(file, 'PowerCategory', 'Category Structure', categoryKey),
    ...(hasName(listedNames(file.content, 'PowerSet'), powersetPath)
      ? []
      : [fault('Category Linkage', message, file.filename)]),
  ]
}

/** The keys of the texts that a powerset and its powers have, if they were made here. */
function keysOfTexts(powersetPath: string, powers: readonly string[]) {
  // Blaster_Ranged.Ember is split into category and set, so the power Flare_Up gets
  // P_Blaster_Ranged_Ember_Flare_Up_Name and the same key with Help. Two powers make seven keys:
  // three for the category and the set, and two for each power.
  const [category = '', set = ''] = powersetPath.split('.')
  const ofPowers = (kind: string) => powers.map(name => buildMessageKey(category, `${set}_${name}`, kind))
  return [
    `P_${category}_Name`,
    buildMessageKey(category, set, 'Name'),
    buildMessageKey(category, set, 'Help'),
    ...ofPowers('Name'),
    ...ofPowers('Help'),
  ]
}

/** Whether a class of the project or the game takes powersets from a category. True until the game's are loaded. */
const isTakenFrom = (categoryKey: string) =>
  isStockCategory(categoryKey) || storedNames().categories.has(categoryKey.toLowerCase())

/** Warns of a class that doesn't exist, such as a half-typed one. One that was renamed or deleted is told elsewhere. */
function checkClass({ archetypeTarget, type }: Loose<Powerset>, categoryKey: string): ValidationIssue[] {
  const name = textOf(archetypeTarget).trim()
  const isForClass = type === 'Primary' || type === 'Secondary'
  // A known category is enough, even if the class name is not a stock one. An empty class gets no
  // warning here, and neither does a set that is not Primary or Secondary.
  if (!name || !isForClass || isTakenFrom(categoryKey) || isStockArchetype(name)) return []
  const names = storedNames()
  if (findNamed(names, ['Archetype'], name) || clueToName(names, ['Archetype'], name)) return []
  const message = `Neither your project nor the game has a class "${name}": nobody can pick this powerset, unless your server has it.`
  return [makeIssue('warning', 'Powerset Linkage', message, { field: 'archetypeTarget' })]
}

/** Checks that the four files of a powerset exist and refer to one another. */
export function validatePowersetBundle(
  powerset: Loose<Powerset>,
  files: readonly ExportFile[],
  { naming }: { naming?: PowersetExportNaming },
): ValidationIssue[] {
  // The filenames and the path to compare with come from the naming, so without it this error is
  // the whole result.
  if (!naming?.ok)
    return [makeIssue('error', GROUP, 'Powerset naming context is missing; cannot validate bundle structure.')]

  const { categoryKey, powersetPath } = naming
  const names = filesOfNaming(naming)
  const fileOf = (name: string) => files.find(({ filename }) => filename === name)
  // Taken apart by position, so the order here must stay that of the keys in `filesOfNaming`. A
  // missing file comes out as undefined.
  const [powers, powersets, categories, strings] = Object.values(names).map(fileOf)
  // A power whose name comes out empty goes by Power, so it still has a path and still counts
  // against the set's references.
  const powerNames = listOf(powerset.powers).map(power => nameInFiles(power) || 'Power')
  // A missing .powers file is read as empty text, so the references in the .powersets file are
  // reported as undefined too.
  const defined = listDefBlockNames(powers?.content ?? '', 'Power')
  return [
    ...Object.entries(names)
      .filter(([, name]) => !fileOf(name))
      .map(([kind, name]) => fault(GROUP, `Missing expected ${kind} export file "${name}".`, name)),
    ...checkPowers(
      powers,
      defined,
      powerNames.map(name => `${powersetPath}.${name}`),
    ),
    ...checkEffects(listOf(powerset.powers), names.powers),
    ...checkClass(powerset, categoryKey),
    ...(powersets
      ? [
          ...checkFirstBlock(powersets, 'PowerSet', GROUP, powersetPath),
          ...checkReferences(powersets, defined, powerNames.length),
        ]
      : []),
    ...(categories ? checkCategory(categories, categoryKey, powersetPath) : []),
    ...(strings ? checkExpectedTexts('String table', strings, keysOfTexts(powersetPath, powerNames), files) : []),
  ]
}
