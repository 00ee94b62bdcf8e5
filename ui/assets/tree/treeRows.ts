import type { AssetTreeNode } from './buildAssetTree.ts'

/** How many children of a folder are shown at first, and how many more with each click. */
const ASSET_TREE_PAGE_SIZE = 200
const ASSET_TREE_PAGE_STEP = 500

export type TreeRow =
  | { kind: 'node'; node: AssetTreeNode; depth: number }
  | { kind: 'more'; folder: AssetTreeNode; depth: number; hidden: number }

export interface TreeState {
  expanded: ReadonlySet<string>
  /** How many children of each folder are shown, if more than at first. The keys are paths. */
  shown: ReadonlyMap<string, number>
}

const shownIn = ({ shown }: TreeState, folder: AssetTreeNode) => shown.get(folder.path) ?? ASSET_TREE_PAGE_SIZE

/** The rows of the tree, from top to bottom. The top level is never cut. */
export function treeRows(nodes: readonly AssetTreeNode[], state: TreeState): TreeRow[] {
  const rows: TreeRow[] = []
  function add(node: AssetTreeNode, depth: number) {
    rows.push({ kind: 'node', node, depth })
    if (!node.isDirectory || !state.expanded.has(node.path)) return
    const most = shownIn(state, node)
    for (const child of node.children.slice(0, most)) add(child, depth + 1)
    const hidden = node.children.length - most
    if (hidden > 0) rows.push({ kind: 'more', folder: node, depth: depth + 1, hidden })
  }
  for (const node of nodes) add(node, 0)
  return rows
}

export const showMore = (state: TreeState, folder: AssetTreeNode): TreeState => ({
  ...state,
  shown: new Map(state.shown).set(folder.path, shownIn(state, folder) + ASSET_TREE_PAGE_STEP),
})

export const expandFolders = (state: TreeState, paths: readonly string[]): TreeState => ({
  ...state,
  expanded: new Set([...state.expanded, ...paths]),
})

/** Opens or closes a folder. After it was closed, the folders inside it show only their first children again. */
export function toggleFolder(state: TreeState, path: string): TreeState {
  if (!state.expanded.has(path)) return expandFolders(state, [path])
  const expanded = new Set(state.expanded)
  expanded.delete(path)
  return { expanded, shown: new Map([...state.shown].filter(([folder]) => !folder.startsWith(`${path}/`))) }
}

/** Every folder above a path. */
export function foldersAbove(path: string): string[] {
  const parts = path.split('/').filter(part => part !== '')
  return parts.slice(1).map((_, place) => parts.slice(0, place + 1).join('/'))
}
