/*
 * Tells in words how the current index stands: the state of the source, the progress or the
 * counts, and a hint on what to do next. All of it is derived from the result of `useAssetIndex`
 * at each render. While archives are being read, the progress takes the place of the counts, and
 * the hint is held back.
 */
import { LoaderCircle } from 'lucide-react'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { pagePath } from '#ui/kit/pages.ts'
import type { useAssetIndex } from './useAssetIndex.ts'

type AssetIndex = ReturnType<typeof useAssetIndex>

/**
 * Any status other than available and unknown is shown as a failure.
 */
function toneOf({ sourceStatus }: AssetIndex) {
  if (sourceStatus === 'available') return 'text-success'
  return sourceStatus === 'unknown' ? 'text-muted' : 'text-danger'
}

/**
 * Picks at most one hint. Having no enabled source comes first, because the other hint needs a
 * source to index.
 */
function noteOf({ enabled, source, sourceStatus, entries }: AssetIndex): ReactNode {
  if (enabled.length === 0) {
    return 'No configured Asset Sources yet. Add them in Settings > Asset Sources, or use manual Open PIGG/Open Asset Root.'
  }
  // Entries without a source id are dropped here, so the set can be empty though there are
  // entries.
  const ids = new Set(entries.map(entry => entry.sourceId).filter(Boolean))
  // True if nothing is listed, or if the entries name sources and the selected one isn't among
  // them. With entries from `a` and `b` selected it is true; with entries that name no source it
  // is false, as nothing shows that they came from elsewhere.
  const isElsewhere = entries.length === 0 || (ids.size > 0 && !ids.has(source?.id ?? ''))
  // For any other status, indexing isn't suggested: the status line already tells what is wrong
  // with the source.
  const mayBeThere = sourceStatus === 'available' || sourceStatus === 'unknown'
  if (!source || !isElsewhere || !mayBeThere) return undefined
  return (
    <>
      Selected source is available but not currently indexed in this view. Click <b>Index Source</b> to refresh.
    </>
  )
}

/** Which archives could not be read, and why. */
const failuresOf = (archives: AssetIndex['piggMetadata']) =>
  archives.flatMap(({ name, error }) => (error === undefined ? [] : [`${name}: ${error}`])).join('\n')

/** Shows the status of the source, and how many assets were found in it. */
export function IndexStatus({ index, mayLeave }: { index: AssetIndex; mayLeave: boolean }) {
  // `mayLeave` is false while an editor waits for an asset. The link to the settings is then left
  // out, since following it would leave the selection unfinished.
  const { enabled, progress, piggMetadata, scanErrorCount, truncated, entries, totalAvailable } = index
  const note = progress ? undefined : noteOf(index)
  return (
    <div className="tm-index-status">
      <p>
        Status: <span className={toneOf(index)}>{index.sourceStatus}</span>{' '}
        <span title={index.sourcePath}>{index.sourceStatusMessage || index.sourcePath || 'No source loaded'}</span>
      </p>
      <p role="status">
        {progress ? (
          <>
            <LoaderCircle aria-hidden className="animate-spin" />
            Indexing
            {progress.total > 0 && ` ${progress.done.toLocaleString()} of ${progress.total.toLocaleString()} archives`}…
          </>
        ) : (
          <>
            <span>Indexed: {entries.length.toLocaleString()}</span>
            <span>Scanned: {totalAvailable.toLocaleString()}</span>
            {piggMetadata.length > 0 && <span>PIGG Files: {piggMetadata.length.toLocaleString()}</span>}
            {scanErrorCount > 0 && (
              <span className="text-warning" title={failuresOf(piggMetadata)}>
                Scan warnings: {scanErrorCount.toLocaleString()}
              </span>
            )}
            {truncated && (
              <span
                className="text-warning"
                title="Archives share the index evenly. Open one by itself to see more of it."
              >
                Index truncated at 25,000 files.
              </span>
            )}
          </>
        )}
      </p>
      {note && (
        <p>
          <span>{note}</span>
          {enabled.length === 0 && mayLeave && <Link to={pagePath('Settings')}>Open Settings</Link>}
        </p>
      )}
    </div>
  )
}
