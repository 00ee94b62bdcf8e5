/*
 * Turns the save status into a pill, or into nothing while idle. Once a draft is saved, the pill
 * also tells how long ago, which a timer keeps up to date.
 */
import { CircleAlert, CircleCheck, Clock, LoaderCircle } from 'lucide-react'
import { useEffect, useState } from 'react'
import type { SaveStatus } from '#ui/data/draftAutosave.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { savedWhen } from './savedWhen.ts'

/**
 * The age shown can lag behind by about ten seconds.
 */
const REFRESH_MS = 10_000

/** Shows whether the last automatic save of a form's draft worked. */
export function AutosaveStatus({ status, lastSaveTime }: { status: SaveStatus; lastSaveTime: Date | null }) {
  switch (status) {
    case 'idle':
      return null
    case 'saving':
      return (
        <StatusPill variant="info">
          <LoaderCircle aria-hidden className="animate-spin" />
          Saving...
        </StatusPill>
      )
    case 'error':
      return (
        <StatusPill variant="error">
          <CircleAlert aria-hidden />
          Save failed
        </StatusPill>
      )
    case 'saved':
      return (
        <StatusPill variant="success">
          <CircleCheck aria-hidden />
          Draft saved{lastSaveTime && <SavedWhen time={lastSaveTime} />}
        </StatusPill>
      )
  }
}

/**
 * A component of its own, so the timer runs only while a saved time is on screen and is cleared
 * when the status changes.
 */
function SavedWhen({ time }: { time: Date }) {
  // Date.now is passed uncalled, so React calls it once, for the first render.
  const [now, setNow] = useState(Date.now)
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), REFRESH_MS)
    return () => clearInterval(timer)
  }, [])

  return (
    <>
      {' '}
      {savedWhen(time, now)}
      <Clock aria-hidden />
    </>
  )
}
