/*
 * Checks how paths become a sorted tree, and how many rows that tree has as folders are opened,
 * paged and closed. Trees are compared as short texts, in which a folder is followed by its
 * children in brackets.
 */
import { expect, test } from 'vitest'
import { type DirectoryEntry, describeAsset } from '../entries/assetEntry.ts'
import { type AssetTreeNode, buildAssetTree } from './buildAssetTree.ts'
import { type TreeState, expandFolders, foldersAbove, showMore, toggleFolder, treeRows } from './treeRows.ts'

/**
 * Index and size are the position in the list, which tells entries with equal paths apart.
 */
const entriesOf = (paths: readonly string[]) =>
  paths.map((path, index): DirectoryEntry => ({
    sourceKind: 'directory',
    sourcePath: `/game/${path}`,
    rootPath: '/game',
    size: index,
    modifiedTimeMs: null,
    ...describeAsset(index, path, path, {}),
  }))

const textOf = (nodes: readonly AssetTreeNode[]): string =>
  nodes.map(({ name, isDirectory, children }) => (isDirectory ? `${name}(${textOf(children)})` : name)).join(' ')

// Empty parts of a path are dropped, names are not sorted as numbers (a10 before a9), and the
// first use of a path decides whether it is a folder.
test.each([
  [['e.txt', 'a/b.geo', 'a/c/d.dds'], 'a(c(d.dds) b.geo) e.txt'],
  [['b', 'B', 'a10', 'a9', '/x//y/'], 'x(y) a10 a9 b B'],
  [['__proto__/constructor', '__proto__/a'], '__proto__(a constructor)'],
  [['a', 'a/b'], 'a'],
  [['a/b', 'a'], 'a(b)'],
])('%j makes the tree %s', (paths, tree) => {
  expect(textOf(buildAssetTree(entriesOf(paths)))).toBe(tree)
})

test('of two entries with the same path, the tree has the later one', () => {
  expect(buildAssetTree(entriesOf(['a', 'a']))[0]?.entry?.index).toBe(1)
})

// Both folders and 200 children make 202 rows, and the row for more is the 203rd. Each further
// page adds 500, and with all 750 shown that last row is gone.
test('a folder shows its children in pages, and remembers how many until one above it is closed', () => {
  const nodes = buildAssetTree(entriesOf(Array.from({ length: 750 }, (_, i) => `top/folder/${i}`)))
  const folder = nodes[0]?.children[0]
  if (!folder) throw new Error('There is no folder.')
  const rowsOf = (state: TreeState) => {
    const last = treeRows(nodes, state).at(-1)
    return [treeRows(nodes, state).length, last?.kind === 'more' ? last.hidden : 0]
  }

  const open = expandFolders({ expanded: new Set(), shown: new Map() }, foldersAbove('top/folder/5'))
  const more = showMore(open, folder)
  const all = showMore(more, folder)
  expect([open, more, all].map(rowsOf)).toEqual([
    [203, 550],
    [703, 50],
    [752, 0],
  ])
  expect(rowsOf(toggleFolder(toggleFolder(more, 'top/folder'), 'top/folder'))).toEqual([703, 50])
  expect(rowsOf(toggleFolder(toggleFolder(more, 'top'), 'top'))).toEqual([203, 550])
})
