import { readFile, stat } from 'node:fs/promises'
import { join } from 'node:path'
import { readSavedText } from '#ui/data/savedText.ts'
import { findBraceFault } from '#ui/defs/merge/braceFault.ts'
import { listNames, reviseFile } from '#ui/defs/merge/fileParts.ts'
import { isMergedInto } from '#ui/defs/merge/sharedFiles.ts'
import { listTree } from '../listTree.ts'
import { type Place, fileNameOf, staysBelow } from '../places.ts'
import { isClassFile } from './classFiles.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import type { Override } from './earlierDeploys.ts'
import { createMadeUpFinder } from './findMadeUpNames.ts'
import { needsManualEdit } from './needsManualEdit.ts'
import { createOverrideTargets } from './overrideTargets.ts'
import { targetOf } from './targetOf.ts'

export interface FoundCreations {
  /** The oldest first, since later exports replace earlier ones. */
  creations: Creation[]
  /** Changes to what the game has, also the oldest first. */
  overrides: Override[]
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

/** Lists the blocks or lines of an exported file that change the game's own. */
function listOverrides(creation: Creation, madeFrom: string): Override[] {
  const { place, text: file } = exportedTextOf(creation)
  const filename = fileNameOf(place)
  const sources = listNames(filename, [madeFrom])
  const overrides: Override[] = []
  reviseFile(filename, file, (name, text) => {
    const source = sources.get(name)
    overrides.push({ place, name, text, ...(source !== undefined && { madeFrom: source }) })
    return text
  })
  return overrides
}

/** Throws if the braces of an export don't match, since nobody can tell then what it defines. */
function checkBraces({ source, place, content }: Creation): void {
  const filename = fileNameOf(place)
  if (!isMergedInto(filename) && !isClassFile(place)) return
  const fault = findBraceFault({ filename, content: readSavedText(content).text })
  if (fault) throw new Error(`${source}: ${fault}`)
}

/** Reads everything that has been exported below a folder. */
export async function findCreations(root: string): Promise<FoundCreations> {
  const overrideTarget = createOverrideTargets()
  const found: FoundCreations = { creations: [], overrides: [], byHand: [], leftOut: [] }
  const timed: { creation: Creation; madeFrom: string | undefined; time: number }[] = []
  const injections: { source: string; content: Buffer }[] = []
  const paths = (await listTree(root)).files.toSorted()
  const findMadeUpNames = await createMadeUpFinder(paths, path => readFile(join(root, path), 'utf8'))
  for (const source of paths) {
    const [, folder = '', path] = EXPORTED.exec(source) ?? []
    if (path === undefined) continue
    const content = await readFile(join(root, source))
    const override = await overrideTarget(join(root, folder), path)
    const place = placeOf(path, content, override?.mergeTarget)
    if (place) {
      const { mtimeMs: time } = await stat(join(root, source))
      const madeUp = findMadeUpNames(source, readSavedText(content).text)
      timed.push({ creation: { source, place, content, madeUp }, madeFrom: override?.madeFrom, time })
    } else if (path.endsWith('.injection.json')) injections.push({ source, content })
    else found.leftOut.push(source)
  }
  const exported = timed.toSorted((one, other) => one.time - other.time)
  for (const { creation, madeFrom } of exported) {
    checkBraces(creation)
    if (madeFrom === undefined) found.creations.push(creation)
    else found.overrides.push(...listOverrides(creation, madeFrom))
  }
  const all = exported.map(({ creation }) => creation)
  found.byHand = injections.filter(({ content }) => needsManualEdit(content, all)).map(({ source }) => source)
  return found
}
