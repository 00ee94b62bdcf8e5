import { collator } from '#ui/records/collation.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'

export interface AssetTreeNode {
  /** One part of a path. */
  name: string
  path: string
  isDirectory: boolean
  /** Folders first, then by name. */
  children: readonly AssetTreeNode[]
  entry: AssetEntry | null
}

interface Growing extends AssetTreeNode {
  /** Archives name their folders as they like, also like the properties of an object. */
  byName: Map<string, Growing>
  children: Growing[]
}

const grow = (name: string, path: string, isDirectory: boolean): Growing => ({
  name,
  path,
  isDirectory,
  children: [],
  entry: null,
  byName: new Map(),
})

const compareNodes = (one: AssetTreeNode, other: AssetTreeNode) =>
  Number(other.isDirectory) - Number(one.isDirectory) || collator.compare(one.name, other.name)

/** The folders and files at the top, with all below them. A path that is both keeps the kind that was met first. */
export function buildAssetTree(entries: readonly AssetEntry[]): readonly AssetTreeNode[] {
  const root = grow('/', '', true)
  const folders = [root]

  function childOf(parent: Growing, name: string, isDirectory: boolean): Growing {
    const known = parent.byName.get(name)
    if (known) return known
    const child = grow(name, parent.path ? `${parent.path}/${name}` : name, isDirectory)
    parent.byName.set(name, child)
    parent.children.push(child)
    if (isDirectory) folders.push(child)
    return child
  }

  for (const entry of entries) {
    const parts = entry.relativePath.split('/').filter(part => part !== '')
    const last = parts.length - 1
    const node = parts.reduce((parent, name, place) => childOf(parent, name, place < last), root)
    node.entry = entry
  }
  for (const { children } of folders) children.sort(compareNodes)
  return root.children
}
