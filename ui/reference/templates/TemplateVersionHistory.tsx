/*
 * Lists the stored versions of a template and lets the user go back to one of them. The history
 * component holds all the state, and its rows just report clicks. The button in a row sets the
 * chosen version, which opens the dialog, and the revert starts when the user confirms there. A
 * successful revert calls onVersionRestore, while a failed one shows a message.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { format } from 'date-fns'
import { ChevronDown } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { ENTITY_TABLES } from '#ui/data/entityTables.ts'
import { changesWithValues } from '#ui/data/versions.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { listTemplateVersions, revertTemplate } from './templateVersions.ts'

type Version = EntityRecord<'Version'>

interface TemplateVersionHistoryProps {
  templateId: string
  templateName: string
  /**
   * Called after a successful revert, not when the user merely picks a version or cancels.
   */
  onVersionRestore?: () => void
}

/** Returns the versions of a template; undefined while they load. */
export const useTemplateVersions = (templateId: string): readonly Version[] | undefined =>
  useQuery({
    queryKey: [ENTITY_TABLES.Version.list, 'Template', templateId],
    // The template's id is part of the query key, so the versions of different templates are
    // cached apart.
    queryFn: () => listTemplateVersions(templateId),
  }).data

export function TemplateVersionHistory({ templateId, templateName, onVersionRestore }: TemplateVersionHistoryProps) {
  const versions = useTemplateVersions(templateId)
  // One id for the whole list, so opening a row closes the one that was open before.
  const [openId, setOpenId] = useState<string>()
  // The version that waits for the user's confirmation. The dialog is open as long as there is
  // one.
  const [chosen, setChosen] = useState<Version>()
  const revert = useMutation({
    // Takes the version as its argument, so the revert applies to the one confirmed in the dialog.
    mutationFn: (version: Version) => revertTemplate(version, templateName),
    onSuccess: onVersionRestore,
    onError: error => toast.error(`Not reverted: ${error.message}`),
  })

  // Undefined means not loaded yet, and an empty list means loaded without any versions, so the
  // two get different words.
  if (!versions) return <p className="text-muted">Loading version history...</p>
  if (versions.length === 0) return <p className="text-muted">No version history yet</p>

  return (
    <section aria-label="Version History" className="grid gap-3">
      <h3 className="font-semibold">Version History ({versions.length})</h3>
      <ol className="grid gap-2">
        {versions.map((version, index) => (
          <VersionRow
            key={version.id}
            version={version}
            previous={versions[index + 1]}
            isOpen={version.id === openId}
            isReverting={revert.isPending}
            onToggle={() => setOpenId(version.id === openId ? undefined : version.id)}
            onRevert={() => setChosen(version)}
          />
        ))}
      </ol>
      <ConfirmDialog
        open={Boolean(chosen)}
        title={`Revert to Version ${chosen?.versionNumber}?`}
        description={`This will restore the template to: ${chosen?.changeDescription}`}
        confirmLabel="Revert"
        onConfirm={() => chosen && revert.mutate(chosen)}
        onClose={() => setChosen(undefined)}
      />
    </section>
  )
}

interface VersionRowProps {
  version: Version
  /**
   * The entry that follows in the list, undefined for the last row. With three versions, the first
   * row gets the second version and the third row gets none. The old values are taken from it, so
   * the list has to run from the newest version to the oldest.
   */
  previous: Version | undefined
  isOpen: boolean
  /**
   * True for all rows while any revert runs, because they share one mutation. This keeps a second
   * revert from being started from another row.
   */
  isReverting: boolean
  onToggle: () => void
  /**
   * Asks for confirmation and does not revert by itself.
   */
  onRevert: () => void
}

/**
 * Holds no state of its own. The changes are left out if the version lists none, and the current
 * version gets no revert button.
 */
const VersionRow = ({ version, previous, isOpen, isReverting, onToggle, onRevert }: VersionRowProps) => (
  <li className="rounded-lg border border-line">
    <button type="button" aria-expanded={isOpen} className="flex w-full items-center gap-3 p-3" onClick={onToggle}>
      <StatusPill variant="info">v{version.versionNumber}</StatusPill>
      <span className="min-w-0 text-left">
        <span className="block">{version.changeDescription || 'No description'}</span>
        <span className="block text-sm text-muted">
          {version.changedByName} • {format(version.created_date, 'MMM d, yyyy h:mm a')}
        </span>
      </span>
      {version.isCurrentVersion && <StatusPill variant="success">Current</StatusPill>}
      <ChevronDown aria-hidden className={`ml-auto size-4 text-muted transition-transform ${isOpen && 'rotate-180'}`} />
    </button>
    {isOpen && (
      <div className="grid gap-3 border-t border-line p-3">
        {version.changes.length > 0 && (
          <div className="text-sm">
            <p className="text-muted">Changes:</p>
            {changesWithValues(previous, version).map(({ field, oldValue, newValue }) => (
              <p key={field} className="break-all">
                {field}: {oldValue} → {newValue}
              </p>
            ))}
          </div>
        )}
        {!version.isCurrentVersion && (
          <Button className="justify-self-start" disabled={isReverting} onClick={onRevert}>
            {isReverting ? 'Reverting...' : 'Revert to This Version'}
          </Button>
        )}
      </div>
    )}
  </li>
)
