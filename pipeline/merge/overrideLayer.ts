import { isSharedList } from '#ui/defs/merge/sharedFiles.ts'
import { type Place, fileNameOf } from '../places.ts'
import { type Creation, exportedTextOf } from './creation.ts'
import type { EarlierDeploys, NamedText, OverriddenText, Override } from './earlierDeploys.ts'
import type { FoundCreations } from './findCreations.ts'
import { createDefinitionFinder, definitionKey, listDefined } from './findDefined.ts'
import { followMoves } from './followMoves.ts'
import { textsOrFileNames } from './groupByFolder.ts'
import { forgetOlder, listOlderOverridden } from './olderOverrides.ts'
import { type ServerFiles, isSameContent } from './openServerFiles.ts'
import { putOnOverrides } from './putOnOverrides.ts'
import { settleOverrides } from './settleOverrides.ts'
import { spelledIn } from './spelledIn.ts'
import { type TakenOff, takeOffOverrides } from './takeOffOverrides.ts'

/*
 * Overrides lie on the server's files like a layer. A deploy takes it off, does everything else as if there were none,
 * and puts it on again.
 */

const listBlocks = (creations: readonly Creation[]): NamedText[] =>
  creations.map(exportedTextOf).flatMap(text => listDefined(text).map(name => ({ ...text, name })))

interface OpenLayer extends TakenOff {
  /** The notes about earlier deploys, without the overrides that older versions have noted as exported texts. */
  earlier: EarlierDeploys
}

/** Takes all overrides off the server's files, as far as these are read. */
export async function takeOffLayer(
  server: ServerFiles,
  { creations, overrides }: Pick<FoundCreations, 'creations' | 'overrides'>,
  known: EarlierDeploys,
): Promise<OpenLayer> {
  const blocks = listBlocks(creations)
  const isNeeded = createDefinitionFinder([...blocks, ...overrides, ...known.otherOverrides])
  const taken = await takeOffOverrides(server, known.overridden, isNeeded)
  const older = listOlderOverridden(known, createDefinitionFinder(overrides), createDefinitionFinder(blocks))
  await takeOffOverrides(server, older)
  return { ...taken, earlier: forgetOlder(known, older) }
}

/** Finds the files that define what is overridden: an exported set may bring it only now. */
async function placeOverrides(
  server: ServerFiles,
  overrides: readonly Override[],
  { blocks, undone }: { blocks: readonly NamedText[]; undone: readonly OverriddenText[] },
): Promise<Override[]> {
  const places = new Map(blocks.map(({ place, name }) => [definitionKey(place, name), place]))
  const inSets = overrides.flatMap(one => {
    const place = places.get(definitionKey(one.place, one.name))
    return place ? [{ ...one, place }] : []
  })
  const others = overrides.filter(({ place, name }) => !places.has(definitionKey(place, name)))
  return [...inSets, ...(await followMoves(server, others, undone))]
}

type ContentOf = (place: Place) => Uint8Array | undefined

interface Deployed {
  creations: readonly Creation[]
  overrides: readonly Override[]
  /** The files that change besides; null for one that is removed. */
  files: ReadonlyMap<Place, Uint8Array | null>
  /** Whether the user agrees to remove what is no longer exported. */
  isAgreed: boolean
}

/** Lists the files that will differ from the server's, among those that were changed on the way. */
function listChanged({ present, onServer }: ServerFiles, changes: readonly Deployed['files'][]) {
  const files = new Map([...present, ...changes.flatMap(files => [...files])])
  return new Map(
    [...onServer.keys(), ...changes.flatMap(files => [...files.keys()])].flatMap(place => {
      const now = files.get(place) ?? null
      return isSameContent(onServer.get(place) ?? present.get(place), now) ? [] : [[place, now]]
    }),
  )
}

/** Lists what this folder has overridden earlier, and no longer does in the same way. */
function listDropped(exported: readonly Override[], { thisFolder, abandoned }: EarlierDeploys, isAgreed: boolean) {
  const isExported = createDefinitionFinder(exported)
  const texts = new Set(exported.map(({ text }) => text))
  return [thisFolder, ...abandoned]
    .flatMap(({ overrides = [] }) => overrides)
    .filter(one => !texts.has(one.text) && (isAgreed || isExported(one)))
}

/** Puts overrides on the server's files again. Returns all files that change, and brings the notes up to date. */
export async function putOnLayer(
  server: ServerFiles,
  { creations, overrides: exported, files, isAgreed }: Deployed,
  { earlier, found, undone, tuned }: OpenLayer,
) {
  const blocks = listBlocks(creations)
  const isExported = createDefinitionFinder(blocks)
  const isInSet = (one: Override) => isExported(one) && !isSharedList(fileNameOf(one.place), one.name)
  const { overrides, ...settled } = settleOverrides({ exported, isInSet, isAgreed }, earlier, { undone, tuned })

  const contentOf: ContentOf = place => (files.has(place) ? files.get(place) : server.present.get(place)) ?? undefined
  const placed = await placeOverrides(server, overrides, { blocks, undone })
  const isDropped = createDefinitionFinder(listDropped(exported, earlier, isAgreed))
  const put = putOnOverrides(placed, contentOf, { exported, isDropped, isBrought: isExported, found })
  return {
    ...settled,
    files: listChanged(server, [files, put.files]),
    overridden: [...tuned, ...put.overridden],
    changed: textsOrFileNames(tuned),
    missing: put.missing.filter(createDefinitionFinder(exported)).map(({ name, text }) => spelledIn(text, name)),
  }
}
