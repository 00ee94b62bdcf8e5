/*
 * Turns the texts of definition files into the lists that the page needs besides them, and sums up
 * in a sentence what was found. Files are told apart by the folder at the start of their path and
 * by their extension. Problems don't stop the work but are returned as sentences beside the lists,
 * and the summary is made from the finished lists together with the same files.
 */
import { buildCatalog } from '#ui/defs/archetypes/buildCatalog.ts'
import { braceDepth } from '#ui/defs/merge/fileBlocks.ts'
import { findHeaders } from '#ui/defs/merge/findHeaders.ts'
import { listPowerPaths } from '#ui/defs/powersets/listPowerPaths.ts'
import { buildAnimationCatalog } from '../library/buildAnimationCatalog.ts'
import { chooseExamples } from '../library/chooseExamples.ts'
import { classifyFile } from '../library/classifyFile.ts'
import { describeFile } from '../library/describeFile.ts'
import type { TreeFile } from '../library/readTree.ts'
import { CLASSES, EFFECTS, POWERS } from './findDefinitions.ts'

/**
 * The slash keeps out a folder whose name merely begins alike. Letter case counts, so paths must
 * be spelled as the folder constants are.
 */
const textsIn = (files: readonly TreeFile[], folder: string) =>
  files.filter(({ path }) => path.startsWith(`${folder}/`)).map(({ name, text }) => [name, text] as const)

function chooseStarterExamples(files: readonly TreeFile[], classes: readonly string[]) {
  // Files without a workflow type can't serve as examples and are dropped before they are
  // described.
  const usable = files.filter(file => classifyFile(file).workflowType !== '')
  return chooseExamples(
    usable.map(file => ({ file, entry: describeFile(file, classes) })),
    classes,
  )
}

/** The page may read nothing of such a file from the stray brace on. */
const findBraceFaults = (files: readonly TreeFile[]) =>
  files
    .filter(({ name, text }) => /^boostsets\.def$|\.(?:recipe|salvage)$/.test(name) && braceDepth(text) !== 0)
    .map(({ name }) => `The braces in ${name} do not match, so some of that file may be missing.`)

/** Makes the lists that the page reads besides the definitions. `faults` tells the user what it can't use. */
export function makeLists(files: readonly TreeFile[]) {
  const { classes, faults } = buildCatalog(textsIn(files, CLASSES))
  // Examples are described and chosen by the names that players see, so the catalog of classes has
  // to be built first.
  const names = classes.map(({ displayName }) => displayName)
  const animations = buildAnimationCatalog(files)
  const lists = {
    powerPaths: listPowerPaths(textsIn(files, POWERS)),
    classes,
    starterExamples: chooseStarterExamples(files, names),
    // Without any effect file, the animation editor keeps those that come with the program.
    ...(animations.templates.length > 0 && { animations }),
  }
  return { lists, faults: [...faults, ...findBraceFaults(files)] }
}

type Lists = ReturnType<typeof makeLists>['lists']

/** Tells in words how much was found, and what was not. */
export function countDefinitions(files: readonly TreeFile[], { powerPaths, classes }: Lists): string {
  // A name that occurs twice in one file counts once, but the same name in two files counts twice.
  const blocksIn = (name: RegExp) =>
    files
      .filter(file => name.test(file.name))
      .reduce((sum, file) => sum + new Set(findHeaders(file.name, file.text)).size, 0)
  const counts: readonly (readonly [count: number, one: string, many: string])[] = [
    [powerPaths.length, 'power', 'powers'],
    [classes.length, 'class', 'classes'],
    [blocksIn(/^boostsets\.def$/), 'enhancement set', 'enhancement sets'],
    [blocksIn(/\.recipe$/), 'recipe', 'recipes'],
    [blocksIn(/\.salvage$/), 'salvage item', 'salvage items'],
    [textsIn(files, EFFECTS).length, 'effect file', 'effect files'],
  ]
  // Zero becomes "no" with the plural, so 0, 1 and 1200 give "no powers", "1 power" and "1,200
  // powers".
  const words = counts.map(
    ([count, one, many]) => `${count === 0 ? 'no' : count.toLocaleString('en')} ${count === 1 ? one : many}`,
  )
  return new Intl.ListFormat('en').format(words)
}
