/*
 * Shows two versions of a record side by side, with one row below for each field that differs.
 * changesWithValues works out the differences, and each row unfolds to the value before and after.
 * The values arrive as text, which is laid out as JSON where it can be read as such.
 */
import { ChevronDown } from 'lucide-react'
import { changesWithValues } from '#ui/data/versions.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { parseJson } from '#ui/records/parseJson.ts'
import type { FieldChange } from '#ui/records/versionRecord.ts'

type Version = EntityRecord<'Version'>

interface VersionCompareDialogProps {
  /**
   * The older of the two: its values stand under "Before", so swapping the two would show each
   * change backwards.
   */
  previous: Version
  current: Version
  onClose: () => void
}

/** What changed from one version of a record to the next. */
export function VersionCompareDialog({ previous, current, onClose }: VersionCompareDialogProps) {
  // The field name of a change is also the React key of its row, so a field may occur only once in
  // this list.
  const changes = changesWithValues(previous, current)
  const title = `Compare v${previous.versionNumber} → v${current.versionNumber}`
  return (
    <Dialog open onClose={onClose} size="wide" title={title}>
      <div className="grid grid-cols-2 gap-3">
        <Side title="Previous Version" version={previous} />
        <Side title="Current Version" version={current} />
      </div>
      {changes.length === 0 ? (
        <p className="text-muted">No changes recorded</p>
      ) : (
        <div className="grid gap-2">
          {changes.map(change => (
            <Change key={change.field} change={change} />
          ))}
        </div>
      )}
    </Dialog>
  )
}

const Side = ({ title, version }: { title: string; version: Version }) => (
  <div className="rounded-lg border border-line p-3">
    <p className="text-sm text-muted">{title}</p>
    <p className="font-semibold">v{version.versionNumber}</p>
    <p className="text-sm text-muted">{localTime(version.created_date)}</p>
  </div>
)

/**
 * The details element keeps track itself of whether it is open, so no React state is needed, and
 * the arrow is turned by the style alone.
 */
const Change = ({ change }: { change: FieldChange }) => (
  <details className="group rounded-lg border border-line">
    <summary className="flex items-center p-2">
      <StatusPill>{change.field}</StatusPill>
      <ChevronDown aria-hidden className="ml-auto size-4 text-muted transition-transform group-open:rotate-180" />
    </summary>
    <div className="grid grid-cols-2 gap-3 border-t border-line p-3">
      <Value title="Before" text={change.oldValue} />
      <Value title="After" text={change.newValue} />
    </div>
  </details>
)

/**
 * Only undefined counts as no value. An empty text is still a value, and is shown as an empty box.
 */
const Value = ({ title, text }: { title: string; text: string | undefined }) => (
  <div className="min-w-0">
    <p className="mb-1 text-sm text-muted">{title}</p>
    {text === undefined ? (
      <p className="text-muted italic">No value</p>
    ) : (
      <pre className="max-h-72 overflow-auto rounded border border-line bg-sunken p-2 whitespace-pre-wrap">
        {readable(text)}
      </pre>
    )}
  </div>
)

/** Returns texts as they are, and everything else as indented JSON. */
function readable(text: string): string {
  // The text {"a":1} becomes an object and is indented, while "abc" in quotes loses them. Where
  // parsing gives null or undefined, the text itself is shown, so a stored null still reads as
  // null.
  const value = parseJson(text) ?? text
  return typeof value === 'string' ? value : JSON.stringify(value, null, 2)
}
