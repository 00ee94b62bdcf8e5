/*
 * Turns a tree of reference files into three JSON files: a header with statistics, an entry for
 * each file, and a choice of starter examples. `buildLibrary` does the work in memory and writes
 * nothing, which lets a test compare its result with what is on disk. `makeData` calls it, adds
 * the date and writes the files.
 */
import { mkdir, writeFile } from 'node:fs/promises'
import { join, resolve } from 'node:path'
import { chooseExamples } from '#pipeline/library/chooseExamples.ts'
import { describeFile } from '#pipeline/library/describeFile.ts'
import { readTree } from '#pipeline/library/readTree.ts'
import catalog from '#src/reference-data/archetypeCatalog.json'
import { REFERENCE_ROOT, type ReferenceEntry, type ReferenceIndexStats } from '#ui/reference/library/referenceIndex.ts'
import { jsonLines } from './jsonLines.ts'

const ROOT = resolve(import.meta.dirname, '..')

export const LIBRARY_FOLDER = join(ROOT, REFERENCE_ROOT, 'library')

const CLASSES = catalog.map(({ displayName }) => displayName)

/** What is made from the tree, and notes about it, is no part of it. */
const isPartOfTree = (path: string) => !/(?:^|[\\/])(?:library[\\/].*|\.gitattributes|README\.md|\w+\.json)$/.test(path)

/**
 * Counts equal values, the most frequent first: `a, b, b` gives `[b, 2], [a, 1]`. The sort is
 * stable, so values with equal counts stay in the order in which they first appeared.
 */
function tally(values: readonly string[]): [value: string, count: number][] {
  const counts = new Map<string, number>()
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1)
  return [...counts].toSorted(([, one], [, other]) => other - one)
}

function statsOf(entries: readonly ReferenceEntry[], starterExampleCount: number): ReferenceIndexStats {
  // Whatever is not recognized counts as unclassified, so the two always add up to `fileCount`.
  const recognizedCount = entries.filter(({ recognized }) => recognized).length
  return {
    fileCount: entries.length,
    recognizedCount,
    unclassifiedCount: entries.length - recognizedCount,
    byContentType: tally(entries.map(entry => entry.inferredContentType)).map(([contentType, count]) => ({
      contentType,
      count,
    })),
    byExtension: tally(entries.map(entry => entry.extension)).map(([extension, count]) => ({ extension, count })),
    starterExampleCount,
  }
}

/** The three files that the page reads: what the index says of itself, every file of the tree, and the examples. */
export async function buildLibrary(folder = join(ROOT, REFERENCE_ROOT)) {
  const files = await readTree(folder, isPartOfTree)
  // File and entry stay paired because the choice of examples takes both, while the library keeps
  // the entries alone.
  const described = files.map(file => ({ file, entry: describeFile(file, CLASSES) }))
  const entries = described.map(({ entry }) => entry)
  const starterExamples = chooseExamples(described, CLASSES)
  const header = {
    schemaVersion: 1,
    generator: 'scripts/referenceLibrary.ts',
    sourceRoot: REFERENCE_ROOT,
    stats: statsOf(entries, starterExamples.length),
  }
  return { header, entries, starterExamples }
}

/** Makes the reference library from the tree, or from the data folder of a game server. */
export async function makeData(folder?: string): Promise<string> {
  // Without a folder, `undefined` lets the default of `buildLibrary` step in, which is the
  // project's own tree.
  const { header, entries, starterExamples } = await buildLibrary(folder)
  await mkdir(LIBRARY_FOLDER, { recursive: true })
  // Taken apart only to put the date right after the schema version, as JSON keeps the order of
  // the keys.
  const { schemaVersion, ...rest } = header
  const dated = { schemaVersion, generatedAt: new Date().toISOString(), ...rest }
  await writeFile(join(LIBRARY_FOLDER, 'header.json'), `${JSON.stringify(dated, null, 2)}\n`)
  await writeFile(join(LIBRARY_FOLDER, 'entries.json'), jsonLines(entries))
  await writeFile(join(LIBRARY_FOLDER, 'starterExamples.json'), jsonLines(starterExamples))
  return `${entries.length} files, ${starterExamples.length} of them examples.`
}
