import { formatHexPreview } from './hexDump.ts'

const HEX_PREVIEW_MAX_BYTES = 4096

/** Shows the first bytes of a file whose format is unknown. */
export function HexPreview({ bytes }: { bytes: Uint8Array }) {
  const shown = bytes.subarray(0, HEX_PREVIEW_MAX_BYTES)
  return (
    <div className="tm-preview-text">
      <p className="text-muted">
        Hex preview — first {shown.length.toLocaleString()} of {bytes.length.toLocaleString()} bytes
      </p>
      <pre>{formatHexPreview(shown)}</pre>
    </div>
  )
}
