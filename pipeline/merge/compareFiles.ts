import { readSavedText } from '#ui/data/savedText.ts'
import { type Parts, listParts } from '#ui/defs/merge/fileParts.ts'
import { type Place, fileNameOf } from '../places.ts'
import type { Creation } from './creation.ts'
import type { EarlierDeploys } from './earlierDeploys.ts'
import { definitionKey } from './findDefined.ts'
import { inServerFile } from './inServerFile.ts'
import { type TextHistory, readTextHistory } from './textHistory.ts'

/** An exported file beside the server's, by the names that it exports. */
export interface ComparedFile {
  creation: Creation
  exported: Parts
  /** What the server has under these names. */
  server: Parts
  history: TextHistory
}

/** Compares exports with the files of the server that they go into, and with what earlier deploys have written. */
export const compareFiles = (
  creations: readonly Creation[],
  present: ReadonlyMap<Place, Uint8Array | undefined>,
  earlier: EarlierDeploys,
): ComparedFile[] => {
  const former = new Map(
    [...earlier.abandoned, earlier.thisFolder]
      .flatMap(folder => folder.former)
      .map(({ place, name, text }) => [definitionKey(place, name), text]),
  )
  return creations.map(creation => {
    const { place, content } = creation
    const filename = fileNameOf(place)
    const exported = listParts(filename, [readSavedText(content).text])
    const there = present.get(place)
    const texts = there ? [readSavedText(there).text] : []
    const server = inServerFile(place, () => listParts(filename, texts, name => exported.has(name)))
    return { creation, exported, server, history: readTextHistory(place, earlier, former) }
  })
}
