import { realpath, stat } from 'node:fs/promises'
import { join, sep } from 'node:path'
import { listFolder, scanFolder } from '#host/listFolder.ts'
import { CLASS_FILES } from '#ui/defs/archetypes/buildCatalog.ts'
import { RECIPE_REFERENCE_FILES } from '#ui/defs/crafting/recipeLibrary.ts'
import { SALVAGE_REFERENCE_FILE } from '#ui/reference/crafting/salvageIndex.ts'
import { REFERENCE_ROOT } from '#ui/reference/library/referenceIndex.ts'
import { sameOnWindows } from '../places.ts'

export const POWERS = 'data/Defs/powers'
export const CLASSES = 'data/Defs/classes'
export const EFFECTS = 'menu/Powers/AnimFX'

/** The folders that definitions are taken from, spelled as the page asks for them, and which of their files count. */
const FOLDERS: readonly (readonly [folder: string, files: RegExp])[] = [
  [POWERS, /\.powers(?:ets)?$/i],
  ['data/Defs/boostsets', /^boostsets\.def$/i],
  ['data/Defs/Invention', /\.(?:recipe|salvage)$/i],
  [CLASSES, CLASS_FILES],
  [EFFECTS, /\.pfx$/i],
]

/** The files without which pages of the program fail. */
export const NEEDED_FILES: readonly string[] = [
  'data/Defs/boostsets/boostsets.def',
  ...[SALVAGE_REFERENCE_FILE, ...RECIPE_REFERENCE_FILES].map(path => path.slice(REFERENCE_ROOT.length + 1)),
]

/** How deep below a folder the definitions may lie, as in `games/i24/data/menu/Powers/AnimFX`. */
const MOST_LEVELS = 5

/** The names of all folders on the way to a definition, in lower case. */
const NAMES_ON_THE_WAY: ReadonlySet<string> = new Set([
  'localdata',
  'serverdata',
  ...FOLDERS.flatMap(([folder]) => sameOnWindows(folder).split('/')),
])

interface Folder {
  path: string
  /** The same path with all links followed. */
  real: string
}

/** Follows a link to a folder. Returns undefined for one that leads to a known folder, since that may be around it. */
async function followLink(path: string, known: ReadonlySet<string>): Promise<Folder | undefined> {
  const real = await realpath(path)
  return !known.has(real) && (await stat(real)).isDirectory() ? { path, real } : undefined
}

/** Lists the folders in a folder. Those with definitions may be links, since a server's data can be on another drive. */
async function listFolders({ path, real }: Folder, known: ReadonlySet<string>): Promise<Folder[]> {
  const entries = (await scanFolder(path)) ?? []
  const folders = await Promise.all(
    entries.map(async entry => {
      const below = join(path, entry.name)
      if (entry.isDirectory()) return { path: below, real: join(real, entry.name) }
      const isFollowed = !entry.isFile() && NAMES_ON_THE_WAY.has(sameOnWindows(entry.name))
      return isFollowed ? followLink(below, known).catch(() => undefined) : undefined
    }),
  )
  return folders.filter(folder => folder !== undefined)
}

/** Returns a function that finds the nearest folder whose path ends in a certain way, in any letter case. */
async function createFinder(folder: string) {
  let level: Folder[] = [{ path: folder, real: await realpath(folder).catch(() => folder) }]
  const folders = [...level]
  for (let levels = 0; levels < MOST_LEVELS; levels++) {
    const known = new Set(folders.map(({ real }) => real))
    level = (await Promise.all(level.map(one => listFolders(one, known)))).flat()
    folders.push(...level)
  }
  const searched = folders.map(({ path }) => ({ path, plain: sameOnWindows(path.replaceAll('\\', '/')) }))
  return (ending: string, below = folder) =>
    searched.find(({ path, plain }) => path.startsWith(below + sep) && plain.endsWith(`/${sameOnWindows(ending)}`))
      ?.path
}

/** The path of a definition in the program's data. The page looks for some names and all extensions as spelled here. */
function pathOf(folder: string, name: string): string {
  const path = `${folder}/${name.replace(/\.\w+$/, extension => extension.toLowerCase())}`
  return NEEDED_FILES.find(needed => sameOnWindows(needed) === sameOnWindows(path)) ?? path
}

/** A definition, and the files that a server has for it. Only the first counts. */
export interface FoundDefinition {
  path: string
  files: string[]
}

/** Finds the game's definitions below a folder. Those in a server's `localdata` count before those in `serverdata`. */
export async function findDefinitions(folder: string): Promise<FoundDefinition[]> {
  const findNearest = await createFinder(folder)
  const halves = ['localdata', 'serverdata'].flatMap(name => findNearest(name) ?? [])
  const found = new Map<string, FoundDefinition>()
  for (const root of halves.length > 0 ? halves : [folder]) {
    for (const [into, files] of FOLDERS) {
      const from = findNearest(into.replace(/^data\//, ''), root)
      const entries = from === undefined ? [] : await listFolder(from)
      for (const { name } of entries.filter(entry => entry.isFile() && files.test(entry.name))) {
        const path = pathOf(into, name)
        const known = found.get(sameOnWindows(path)) ?? { path, files: [] }
        found.set(sameOnWindows(path), { ...known, files: [...known.files, join(from ?? '', name)] })
      }
    }
  }
  return [...found.values()]
}
