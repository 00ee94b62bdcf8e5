/*
 * Decodes the beginning of a file as text and shows it, with a notice if the file is longer than
 * the limit.
 */
import { useMemo } from 'react'
import { Notice } from '#ui/kit/Notice.tsx'
import { PreviewMessage } from './PreviewMessage.tsx'

const TEXT_PREVIEW_MAX_BYTES = 1024 * 1024

/** Shows the text of a script or shader. */
export function TextPreview({ bytes }: { bytes: Uint8Array }) {
  // Cutting before decoding bounds the work for huge files. A character split by the cut ends up
  // as a replacement character.
  const text = useMemo(() => new TextDecoder().decode(bytes.subarray(0, TEXT_PREVIEW_MAX_BYTES)), [bytes])
  if (!text) return <PreviewMessage title="This file is empty." />
  return (
    <div className="tm-preview-text">
      {bytes.length > TEXT_PREVIEW_MAX_BYTES && <Notice tone="info">Showing the first 1 MB of this file.</Notice>}
      <pre>{text}</pre>
    </div>
  )
}
