/*
 * Lists the facts about the selected asset as rows of label and value. Rows that all assets share
 * are written out in the panel, and `detailsOf` adds those that depend on whether the asset lies
 * in a folder or in an archive. `Details` draws both lists and puts a dash for a missing value, so
 * the code before it may pass on null or undefined.
 */
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { formatAssetBytes } from '../entries/formatAssetBytes.ts'
import type { GeoStats } from '../models/parseGeo.ts'
import type { AssetSourceStatus } from '../sources/assetSource.ts'

interface AssetMetadataPanelProps {
  selectedEntry: AssetEntry | undefined
  previewStatus: string
  geoStats: GeoStats | undefined
  sourceStatus: AssetSourceStatus
}

/**
 * An empty text and the number 0 count as missing too, so a zero that should be seen must be
 * passed as text.
 */
type Detail = readonly [label: string, value: string | number | null | undefined]

/**
 * Null becomes undefined, which ends up as a dash.
 */
const capitals = (text: string | null) => text?.toUpperCase()

function detailsOf(entry: AssetEntry): readonly Detail[] {
  if (entry.sourceKind === 'directory') {
    // A time of null or 0 is passed on as it is and shown as a dash, not as a date in 1970.
    return [['Modified', entry.modifiedTimeMs && new Date(entry.modifiedTimeMs).toLocaleString()]]
  }
  // The offset is turned into text because a plain 0 would be shown as a dash. Without a stored
  // archive name, the file name is cut from the path.
  return [
    ['PIGG File', entry.piggFileName || fileNameOf(entry.sourcePath)],
    ['Compressed', entry.isCompressed ? 'Yes' : 'No'],
    ['Offset', String(entry.offset)],
  ]
}

/**
 * For an entry of an archive, the archive's own name goes before the label of the source. For a
 * file in a folder, the label goes before the root path.
 */
const shownContainerOf = (entry: AssetEntry) =>
  entry.sourceKind === 'pigg'
    ? entry.piggFileName || entry.piggRelativePath || entry.sourceLabel
    : entry.sourceLabel || entry.rootPath

/** Shows everything that is known about an asset. */
export function AssetMetadataPanel({
  selectedEntry: entry,
  previewStatus,
  geoStats,
  sourceStatus,
}: AssetMetadataPanelProps) {
  if (!entry) return <p className="tm-list-note">Select an asset to view metadata.</p>
  return (
    <div className="tm-metadata">
      <h2>Metadata</h2>
      <Details
        rows={[
          ['Name', entry.name],
          ['Type', capitals(entry.assetType)],
          ['Path', entry.relativePath],
          ['Source/Container', shownContainerOf(entry)],
          ['Source', entry.sourceLabel],
          ['Source Type', capitals(entry.sourceType)],
          ['Extension', entry.extension],
          ['Size', formatAssetBytes(entry.sourceKind === 'pigg' ? entry.uncompressedSize : entry.size)],
          ['Source State', capitals(sourceStatus)],
          ['Index State', 'INDEXED'],
          ['Preview', entry.previewSupported ? 'PREVIEWABLE' : capitals(entry.previewSupportStatus)],
          ...detailsOf(entry),
          ['Parse Status', previewStatus || 'Idle'],
        ]}
      />
      <h3>Geometry Stats</h3>
      <Details
        rows={[
          ['Models', geoStats?.modelCount.toLocaleString()],
          ['Vertices', geoStats?.vertexCount.toLocaleString()],
          ['Faces', geoStats?.faceCount.toLocaleString()],
        ]}
      />
    </div>
  )
}

/**
 * The label is the React key, so it must not occur twice in one list.
 */
const Details = ({ rows }: { rows: readonly Detail[] }) => (
  <dl>
    {rows.map(([label, value]) => (
      <div key={label}>
        <dt>{label}</dt>
        <dd>{value || '-'}</dd>
      </div>
    ))}
  </dl>
)
