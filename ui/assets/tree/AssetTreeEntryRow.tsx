/*
 * Draws the row of one file as a button with an icon for its type, a mark that tells whether it
 * can be previewed, its name and its size. It serves both the tree, which passes a depth, and the
 * search list, which passes showPath instead.
 */
import { Box, File, Image, type LucideIcon, Music } from 'lucide-react'
import type { AssetEntry } from '../entries/assetEntry.ts'
import type { AssetType } from '../entries/assetTypes.ts'
import { formatAssetBytes } from '../entries/formatAssetBytes.ts'
import { getAssetEntrySize } from '../entries/getAssetEntrySize.ts'
import { indent } from './indent.ts'

/**
 * Types without an icon here fall back to File.
 */
const KIND_ICONS: Readonly<Partial<Record<AssetType, LucideIcon>>> = { geo: Box, texture: Image, audio: Music }

interface AssetTreeEntryRowProps {
  entry: AssetEntry
  depth?: number
  isSelected: boolean
  tabIndex: number
  onSelect: (entry: AssetEntry) => void
  /** Shows the path as well, to tell files with the same name apart. */
  showPath?: boolean
}

/**
 * aria-current is left out for rows that are not selected, as React would write false as a text.
 * The path is not repeated for a file at the top level, where it equals the name.
 */
export function AssetTreeEntryRow({
  entry,
  depth = 0,
  showPath,
  isSelected,
  tabIndex,
  onSelect,
}: AssetTreeEntryRowProps) {
  const { name, relativePath, previewSupported, assetType } = entry
  const Icon = KIND_ICONS[assetType] ?? File
  return (
    <button
      type="button"
      className="tm-row-button"
      title={relativePath}
      aria-current={isSelected || undefined}
      tabIndex={tabIndex}
      style={indent(depth)}
      onClick={() => onSelect(entry)}
    >
      <Icon aria-hidden />
      <i data-previewable={previewSupported} title={previewSupported ? 'Previewable' : 'Hex preview only'} />
      <span>{name}</span>
      {showPath && relativePath !== name && <small>{relativePath}</small>}
      <small>{formatAssetBytes(getAssetEntrySize(entry))}</small>
    </button>
  )
}
