import { collator } from '#ui/records/collation.ts'
import { listDefBlockNames } from '../text/defBlocks.ts'

/** The path of a power, and the file with its block. */
interface PowerPath {
  path: string
  file: string
}

/** Lists every power that some files define, each once, in the order of search results. */
export function listPowerPaths(files: Iterable<readonly [name: string, text: string]>): PowerPath[] {
  const found = new Map<string, PowerPath>()
  for (const [file, text] of files) {
    if (!file.endsWith('.powers')) continue
    for (const path of listDefBlockNames(text, 'Power')) {
      const key = path.toLowerCase()
      if (/^\w+\.\w+\.\w+$/.test(path) && !found.has(key)) found.set(key, { path, file })
    }
  }
  return [...found.values()].toSorted((one, other) => collator.compare(one.path, other.path))
}
