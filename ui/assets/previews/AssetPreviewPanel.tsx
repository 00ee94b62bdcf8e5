/*
 * Chooses the preview for the selected asset and shows a message while there is nothing to draw.
 * Models take their own way: their parsed data and switches come in as props from the caller. The
 * other types go through `LoadedPreview`, which loads the entry with `usePreview` and hands the
 * result to `DataPreview`, where the asset type picks the component. Failures while loading and
 * failures while showing both use the same `onFailed` callback.
 */
import type { AssetEntry } from '../entries/assetEntry.ts'
import type { AssetType } from '../entries/assetTypes.ts'
import { AudioPlayer } from './AudioPlayer.tsx'
import { BinPreview } from './BinPreview.tsx'
import { FxPreview } from './FxPreview.tsx'
import { HexPreview } from './HexPreview.tsx'
import type { PreviewData } from './loadPreview.ts'
import { ModelPreview, type ModelPreviewProps } from './ModelPreview.tsx'
import { PreviewMessage } from './PreviewMessage.tsx'
import { TextPreview } from './TextPreview.tsx'
import { TexturePicture } from './TexturePicture.tsx'
import { usePreview } from './usePreview.ts'
import './previews.css'

interface AssetPreviewPanelProps extends ModelPreviewProps {
  selectedEntry: AssetEntry | undefined
  /**
   * Shown only when no entry is selected, or when a model is selected whose data has not arrived.
   */
  previewStatus: string
  /** Called with the reason when an asset can't be shown. */
  onFailed: (reason: string) => void
}

export function AssetPreviewPanel({ selectedEntry, previewStatus, onFailed, ...model }: AssetPreviewPanelProps) {
  if (!selectedEntry) return <PreviewMessage title={previewStatus || 'Select an asset to preview.'} />
  // Loading sits in a component of its own, so its hook doesn't run for models or without a
  // selection.
  if (selectedEntry.assetType !== 'geo') return <LoadedPreview entry={selectedEntry} onFailed={onFailed} />
  return model.previewData ? <ModelPreview {...model} /> : <PreviewMessage title={previewStatus} />
}

/**
 * A type without a text here gets the general raw preview text, with the file's name and extension
 * below it.
 */
const LOADING_TEXTS: Readonly<Partial<Record<AssetType, string>>> = {
  texture: 'Loading texture...',
  audio: 'Loading audio...',
  bin: 'Loading BIN file...',
  fx: 'Loading FX file...',
  script: 'Loading text preview...',
  shader: 'Loading text preview...',
}

interface LoadedPreviewProps {
  entry: AssetEntry
  onFailed: (reason: string) => void
}

function LoadedPreview({ entry, onFailed }: LoadedPreviewProps) {
  const { data, error } = usePreview(entry, onFailed)
  const { assetType, name, extension } = entry
  // The error is checked before the data, so a failed load shows its reason and not the loading
  // text.
  if (error) {
    return (
      <PreviewMessage title={error}>
        {assetType === 'texture' && <p className="text-muted">Texture preview coming soon (DDS/TGA decoding)</p>}
      </PreviewMessage>
    )
  }
  // A changed url gives a new key, which remounts the preview. Without it, the "broken" state of a
  // picture or sound, or the playing position, would carry over to the next asset.
  if (data) return <DataPreview key={data.url} entry={entry} data={data} onFailed={onFailed} />
  return (
    <PreviewMessage title={LOADING_TEXTS[assetType] ?? 'Loading raw preview...'}>
      {!LOADING_TEXTS[assetType] && (
        <p className="text-muted">
          {name} • {extension}
        </p>
      )}
    </PreviewMessage>
  )
}

function DataPreview({ entry, data, onFailed }: LoadedPreviewProps & { data: PreviewData }) {
  // The url, the bytes and the problem are each optional in the loaded data, so the first two get
  // empty defaults for the components that require them.
  const { url = '', bytes = new Uint8Array(), problem } = data
  switch (entry.assetType) {
    case 'texture':
      return <TexturePicture url={url} name={entry.name} problem={problem} onFailed={onFailed} />
    case 'audio':
      return <AudioPlayer entry={entry} url={url} onFailed={onFailed} />
    case 'bin':
      return <BinPreview bytes={bytes} name={entry.name} />
    case 'fx':
      return <FxPreview bytes={bytes} name={entry.name} />
    case 'script':
    case 'shader':
      return <TextPreview bytes={bytes} />
    // `AssetPreviewPanel` handles models before this point; the case keeps the switch complete for
    // each asset type.
    case 'geo':
    case 'unknown':
      return <HexPreview bytes={bytes} />
  }
}
