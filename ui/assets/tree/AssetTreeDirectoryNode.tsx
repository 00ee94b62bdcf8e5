/*
 * Draws the row of one folder as a button that holds no state of its own: a click only reports the
 * path, and the parent passes back whether the folder is open. The number at the end counts direct
 * children, not those in deeper folders.
 */
import { ChevronDown, ChevronRight, Folder } from 'lucide-react'
import type { AssetTreeNode } from './buildAssetTree.ts'
import { indent } from './indent.ts'

interface AssetTreeDirectoryNodeProps {
  node: AssetTreeNode
  depth: number
  isExpanded: boolean
  tabIndex: number
  onToggle: (path: string) => void
}

export function AssetTreeDirectoryNode({ node, depth, isExpanded, tabIndex, onToggle }: AssetTreeDirectoryNodeProps) {
  const Chevron = isExpanded ? ChevronDown : ChevronRight
  return (
    <button
      type="button"
      className="tm-row-button"
      aria-expanded={isExpanded}
      tabIndex={tabIndex}
      style={indent(depth)}
      onClick={() => onToggle(node.path)}
    >
      <Chevron aria-hidden />
      <Folder aria-hidden data-folder />
      <span>{node.name}</span>
      <small>{node.children.length.toLocaleString()}</small>
    </button>
  )
}
