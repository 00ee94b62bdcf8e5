import { extensionOf } from '#ui/records/extensionOf.ts'

export type AssetType = 'geo' | 'texture' | 'fx' | 'bin' | 'audio' | 'script' | 'shader' | 'unknown'

const TYPE_EXTENSIONS: readonly (readonly [AssetType, readonly string[]])[] = [
  ['geo', ['geo']],
  ['texture', ['dds', 'texture', 'tga', 'jpg', 'jpeg', 'png', 'bmp']],
  ['fx', ['fx', 'pfx', 'anim', 'fxanim']],
  ['bin', ['bin']],
  ['audio', ['ogg', 'wav', 'mp3']],
  ['script', ['txt', 'def', 'cfg', 'ini']],
  ['shader', ['hlsl', 'shader', 'cg']],
]

const TYPE_OF_EXTENSION = new Map(
  TYPE_EXTENSIONS.flatMap(([type, extensions]) => extensions.map(extension => [extension, type] as const)),
)

/** Folders whose files carry no extension. */
const TYPE_FOLDERS: readonly (readonly [AssetType, readonly string[]])[] = [
  ['geo', ['object_library', 'geobin']],
  ['texture', ['texture_library']],
  ['fx', ['fx']],
]

/** The text after the last dot, in lower case; the whole text if there is no dot. */
export const lastPart = (path: string) => path.slice(path.lastIndexOf('.') + 1).toLowerCase()

/** The type of an asset, judged by its path alone. */
export function classifyAssetType(path: string): AssetType {
  const ending = lastPart(path)
  const byExtension = TYPE_OF_EXTENSION.get(ending)
  if (byExtension || path.includes('.')) return byExtension ?? 'unknown'
  return TYPE_FOLDERS.find(([, folders]) => folders.some(folder => ending.includes(folder)))?.[0] ?? 'unknown'
}

const PREVIEWABLE = { previewSupportStatus: 'previewable', previewSupported: true } as const
const HEX_ONLY = { previewSupportStatus: 'hex-only', previewSupported: false } as const

export const previewSupportFor = (type: AssetType) => (type === 'unknown' ? HEX_ONLY : PREVIEWABLE)

/** What can be told from the path of an asset. */
export interface AssetKind {
  /** With its dot, in lower case. */
  extension: string
  assetType: AssetType
  previewSupportStatus: 'previewable' | 'hex-only'
  previewSupported: boolean
}

/** Created once and shared, because an archive may have a hundred thousand files of a few kinds. */
const KNOWN_KINDS = new Map<string, AssetKind>(
  Array.from(TYPE_OF_EXTENSION, ([ending, assetType]) => [
    ending,
    { extension: `.${ending}`, assetType, ...previewSupportFor(assetType) },
  ]),
)

export function describeKind(path: string, name: string): AssetKind {
  const dot = path.lastIndexOf('.')
  const known = dot < 0 ? undefined : KNOWN_KINDS.get(path.slice(dot + 1))
  if (known) return known
  const assetType = classifyAssetType(path)
  return { extension: extensionOf(name), assetType, ...previewSupportFor(assetType) }
}
