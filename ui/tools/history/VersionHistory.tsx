/*
 * Shows the versions of one record as cards, and opens the dialogs that compare two of them or
 * revert to one. The list comes from useVersions, and the two pieces of state hold what a dialog
 * is open for: setting one opens its dialog, and clearing it removes the dialog. A restored record
 * is passed on to the owner, who can bring an open form up to date with it.
 */
import { GitCompareArrows, Undo2 } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { RevertVersionDialog } from './RevertVersionDialog.tsx'
import { useVersions, type Version } from './useVersions.ts'
import { VersionCompareDialog } from './VersionCompareDialog.tsx'

interface VersionHistoryProps {
  entityType: string
  entityId: string
  /** Whether the form around it has unsaved changes. */
  losesTyping?: boolean
  /** Called with the fields that a revert has restored. */
  onReverted?: (restored: object) => void
}

/** Lists all versions of a record, newest first, to compare them and to revert to one. */
export function VersionHistory({ entityType, entityId, losesTyping = false, onReverted }: VersionHistoryProps) {
  // Undefined means that the versions are still loading, and an empty list that there are none, so
  // the two cases get different messages below.
  const versions = useVersions(entityType, entityId)
  const [compared, setCompared] = useState<{ previous: Version; current: Version }>()
  // Since the dialog is mounted anew for each choice, its typed reason and its check of the old
  // name start afresh.
  const [reverted, setReverted] = useState<Version>()

  if (!versions) return <p className="text-muted">Loading version history...</p>
  if (versions.length === 0) return <p className="text-muted">No version history yet</p>

  return (
    <section aria-label="Version History" className="grid gap-3">
      <h2 className="text-xl font-semibold">Version History</h2>
      <ol className="grid gap-2">
        {versions.map((version, index) => {
          // The list runs from new to old, so the next newer version stands one place earlier. Of
          // v3, v2 and v1, the card of v1 compares v1 with v2. The first card finds nothing at
          // index -1 and gets no comparison.
          const newer = versions[index - 1]
          return (
            <VersionCard
              key={version.id}
              version={version}
              onCompare={newer && (() => setCompared({ previous: version, current: newer }))}
              onRevert={() => setReverted(version)}
            />
          )
        })}
      </ol>
      {compared && <VersionCompareDialog {...compared} onClose={() => setCompared(undefined)} />}
      {reverted && (
        <RevertVersionDialog
          version={reverted}
          losesTyping={losesTyping}
          onClose={() => setReverted(undefined)}
          onSuccess={restored => onReverted?.(restored)}
        />
      )}
    </section>
  )
}

interface VersionCardProps {
  version: Version
  /**
   * Undefined where there is no newer version to compare with, which leaves the button out.
   */
  onCompare: (() => void) | undefined
  onRevert: () => void
}

/**
 * The current version gets neither button, as there is nothing to revert to. The name of whoever
 * made the change gives way to changedBy when it is missing or empty.
 */
const VersionCard = ({ version, onCompare, onRevert }: VersionCardProps) => (
  <li className="grid gap-2 rounded-lg border border-line bg-surface p-3">
    <div className="flex flex-wrap items-center gap-2">
      <StatusPill variant={version.isCurrentVersion ? 'active' : 'default'}>v{version.versionNumber}</StatusPill>
      {version.isCurrentVersion && <StatusPill variant="success">Current</StatusPill>}
      {version.changeDescription && (
        <span className="min-w-0 font-medium break-words">{version.changeDescription}</span>
      )}
      {!version.isCurrentVersion && (
        <span className="ml-auto flex gap-1">
          {onCompare && (
            <Button size="small" variant="quiet" onClick={onCompare}>
              <GitCompareArrows aria-hidden />
              Compare
            </Button>
          )}
          <Button size="small" variant="quiet" onClick={onRevert}>
            <Undo2 aria-hidden />
            Revert
          </Button>
        </span>
      )}
    </div>
    <p className="text-sm text-muted">
      Changed by: {version.changedByName || version.changedBy}
      <span className="ml-4">Date: {localTime(version.created_date)}</span>
    </p>
    {version.changes.length > 0 && <ChangedFields fields={version.changes.map(change => change.field)} />}
  </li>
)

/**
 * Names at most three fields and counts the rest: five changed fields give three pills and "+2
 * more", while three give no such pill.
 */
const ChangedFields = ({ fields }: { fields: readonly string[] }) => (
  <p className="flex flex-wrap items-center gap-1 text-sm text-muted">
    {fields.length} field(s) changed
    {fields.slice(0, 3).map(field => (
      <StatusPill key={field}>{field}</StatusPill>
    ))}
    {fields.length > 3 && <StatusPill>+{fields.length - 3} more</StatusPill>}
  </p>
)
