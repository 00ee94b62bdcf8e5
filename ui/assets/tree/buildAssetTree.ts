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

interface MutableNode extends AssetTreeNode {
  /** A `Map`, because a folder may have the name of an object's property, such as `constructor`. */
  byName: Map<string, MutableNode>
  children: MutableNode[]
}

const createNode = (name: string, path: string, isDirectory: boolean): MutableNode => ({
  name,
  path,
  isDirectory,
  children: [],
  entry: null,
  byName: new Map(),
})

const compareNodes = (one: AssetTreeNode, other: AssetTreeNode) =>
  Number(other.isDirectory) - Number(one.isDirectory) || collator.compare(one.name, other.name)

/** Builds the tree, and returns its top level. If a path is both a file and a folder, the first of the two counts. */
export function buildAssetTree(entries: readonly AssetEntry[]): readonly AssetTreeNode[] {
  const root = createNode('/', '', true)
  const folders = [root]

  function childOf(parent: MutableNode, name: string, isDirectory: boolean): MutableNode {
    const known = parent.byName.get(name)
    if (known) return known
    const child = createNode(name, parent.path ? `${parent.path}/${name}` : name, isDirectory)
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
