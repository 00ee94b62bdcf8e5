/*
 * Tracks which asset is selected, what was parsed from it, and the status text for its preview.
 * Selecting shows the entry at once; only a GEO entry is then opened and parsed in a worker, whose
 * result or failure replaces the state. A request counter, raised by both selecting and clearing,
 * decides whether a finished load may still be shown.
 */
import { useRef, useState } from 'react'
import { messageOf } from '#ui/records/messageOf.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import type { GeoParseResult } from '../models/parseGeo.ts'
import { openEntry } from '../previews/openEntry.ts'
import { runInWorker } from '../worker/runInWorker.ts'

interface Selected {
  entry?: AssetEntry
  /** The models of a GEO file, once they are read. */
  model?: GeoParseResult
  status: string
}

export const NOTHING_SELECTED = 'Select an asset source to begin.'

function describePreviewStatus(entry: AssetEntry) {
  if (entry.assetType === 'geo') return 'Loading GEO preview...'
  return entry.previewSupported ? 'Preview ready.' : 'Unrecognized format — showing raw hex preview.'
}

/** The selected asset with its models. What was loaded for an earlier selection is dropped. */
export function useSelectedAsset() {
  const [selected, setSelected] = useState<Selected>({ status: NOTHING_SELECTED })
  const latestRequest = useRef(0)

  async function select(entry: AssetEntry) {
    const request = ++latestRequest.current
    // If request 1 is still loading when another selection raises the counter to 2, its late
    // result fails the test 1 === 2 and is dropped.
    const show = (loaded: Selected) => request === latestRequest.current && setSelected(loaded)
    show({ entry, status: describePreviewStatus(entry) })
    if (entry.assetType !== 'geo') return
    try {
      const model = await runInWorker('readModel', await openEntry(entry))
      show({ entry, model, status: 'Preview ready.' })
    } catch (error) {
      show({ entry, status: `Parse failed: ${messageOf(error)}` })
    }
  }

  function clear(status: string) {
    // Makes a load that is still running stale; otherwise it would bring the cleared entry back
    // when it ends.
    latestRequest.current++
    setSelected({ status })
  }

  return {
    ...selected,
    select: (entry: AssetEntry) => void select(entry),
    clear,
    // Leaves the counter alone, so a running load still replaces this text when it ends.
    showStatus: (status: string) => setSelected(current => ({ ...current, status })),
  }
}
