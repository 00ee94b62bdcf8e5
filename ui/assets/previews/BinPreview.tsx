/*
 * Shows what can be told about a binary file from its header, followed by a hex dump of its
 * beginning. The facts and the info line come from `inspectBinHeader`; the size is added from the
 * bytes themselves.
 */
import { FactList, type FactRow } from '#ui/kit/FactList.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { formatAssetBytes } from '../entries/formatAssetBytes.ts'
import { formatHexLines } from './hexDump.ts'
import { type BinHeader, inspectBinHeader } from './inspectBinHeader.ts'

/**
 * Limits the dump only; the header inspection gets all bytes. The heading above the dump names
 * this limit as 2KB, so change both together.
 */
const SHOWN_BYTES = 2048

const FACTS: readonly FactRow<BinHeader & { size: number }>[] = [
  ['File Size:', ({ size }) => formatAssetBytes(size)],
  ['Type:', ({ type }) => type],
  ['Version:', ({ version }) => version],
  ['Magic:', ({ magic }) => magic],
]

export function BinPreview({ bytes, name }: { bytes: Uint8Array; name: string }) {
  const header = inspectBinHeader(bytes, name)
  return (
    <div className="tm-preview-text">
      <h3>{name}</h3>
      <FactList rows={FACTS} record={{ ...header, size: bytes.length }} />
      <p className="text-muted">{header.info}</p>
      <Notice tone="info" title="Note:">
        Full BIN file parsing requires reverse-engineering Cryptic's proprietary format. Showing hex view for
        inspection.
      </Notice>
      <h4>Hex View (first 2KB)</h4>
      <pre>{formatHexLines(bytes.subarray(0, SHOWN_BYTES))}</pre>
    </div>
  )
}
