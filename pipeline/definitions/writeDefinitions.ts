import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import type { TakenLists } from '#ui/reference/takenLists.ts'
import { fewAtOnce } from '../fewAtOnce.ts'
import type { TreeFile } from '../library/readTree.ts'
import { CLASSES, EFFECTS, NEEDED_FILES } from './findDefinitions.ts'

const LISTS = 'taken'

/** Writes definitions as the page reads them, and the lists that it reads besides. */
export async function writeDefinitions(folder: string, files: readonly TreeFile[], lists: TakenLists): Promise<void> {
  const texts = new Map(NEEDED_FILES.map(path => [path, '']))
  for (const { path, text } of files) {
    // The page knows classes and effects by their lists alone.
    if (dirname(path) !== CLASSES && dirname(path) !== EFFECTS) texts.set(path, text)
  }
  for (const [name, list] of Object.entries(lists)) texts.set(`${LISTS}/${name}.json`, JSON.stringify(list))
  for (const path of new Set([...texts.keys()].map(dirname))) await mkdir(join(folder, path), { recursive: true })
  // Most editors can't open without the lists, so these have to survive a power cut.
  await fewAtOnce([...texts], ([path, text]) => writeFile(join(folder, path), text, { flush: dirname(path) === LISTS }))
}
