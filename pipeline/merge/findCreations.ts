import { readFile, stat } from 'node:fs/promises'
import { join } from 'node:path'
import { readSavedText } from '#ui/data/savedText.ts'
import { findBraceFault } from '#ui/defs/merge/braceFault.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { listTree } from '../listTree.ts'
import { type Place, fileNameOf, staysBelow } from '../places.ts'
import type { Creation } from './creation.ts'
import { createMadeUpFinder } from './findMadeUpNames.ts'
import { needsManualEdit } from './needsManualEdit.ts'
import { createOverrideTargets } from './overrideTargets.ts'
import { targetOf } from './targetOf.ts'

export interface FoundCreations {
  /** The oldest first, since later exports replace earlier ones. */
  creations: Creation[]
  /** Files that only a person can merge. */
  byHand: string[]
  /** Files among the exports that have no place on a server. */
  leftOut: string[]
}

/** Splits a path into the folder of an export, at any depth, and the path that the file has on the server. */
const EXPORTED = /^(?:(.*?)\/)??((?:data\/(?:defs|pfx)|texts\/english)\/.+)$/i

const isServerPath = (path: string) => EXPORTED.exec(path)?.[2] === path && staysBelow(path)

function placeOf(path: string, content: Buffer, override: string | undefined): Place | undefined {
  if (override !== undefined) return isServerPath(override) ? `localdata/${override}` : undefined
  return /\.override\./i.test(path) ? undefined : targetOf(path, content.toString())
}

/** Throws if the braces of an export don't match, since nobody can tell then what it defines. */
function checkBraces({ source, place, content }: Creation): void {
  const filename = fileNameOf(place)
  const fault = isMergedInto(filename) && findBraceFault({ filename, content: readSavedText(content).text })
  if (fault) throw new Error(`${source}: ${fault}`)
}

/** Reads everything that has been exported below a folder. */
export async function findCreations(root: string): Promise<FoundCreations> {
  const overrideTarget = createOverrideTargets()
  const found: FoundCreations = { creations: [], byHand: [], leftOut: [] }
  const timed: { creation: Creation; time: number }[] = []
  const injections: { source: string; content: Buffer }[] = []
  const paths = (await listTree(root)).files.toSorted()
  const findMadeUpNames = await createMadeUpFinder(paths, path => readFile(join(root, path), 'utf8'))
  for (const source of paths) {
    const [, folder = '', path] = EXPORTED.exec(source) ?? []
    if (path === undefined) continue
    const content = await readFile(join(root, source))
    const override = await overrideTarget(join(root, folder), path)
    const place = placeOf(path, content, override)
    if (place) {
      const { mtimeMs: time } = await stat(join(root, source))
      const madeUp = findMadeUpNames(source, readSavedText(content).text)
      timed.push({ creation: { source, place, content, isOverride: override !== undefined, madeUp }, time })
    } else if (path.endsWith('.injection.json')) injections.push({ source, content })
    else found.leftOut.push(source)
  }
  found.creations = timed.toSorted((one, other) => one.time - other.time).map(({ creation }) => creation)
  for (const creation of found.creations) checkBraces(creation)
  found.byHand = injections
    .filter(({ content }) => needsManualEdit(content, found.creations))
    .map(({ source }) => source)
  return found
}
