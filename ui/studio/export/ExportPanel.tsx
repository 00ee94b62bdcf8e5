/*
 * Previews what an export of the profile would contain and runs it, either into the profile's
 * folder or as a ZIP download. The preview is built from the `changes` prop, while both buttons
 * read the records from storage again, so the written files can differ from the counts on screen.
 * After a successful export, one toast reports the result, another names the records that were
 * left out, and `onRefresh` is called last.
 */
import { Download, FolderDown } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Link } from 'react-router'
import { toast } from 'sonner'
import { EXPORT_MESSAGE_MS, tellIcons } from '#ui/export/toastExportResult.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { ChangeRecord } from '../changes/changeRecord.ts'
import { listChanges } from '../changes/changeStore.ts'
import type { ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import { useWork } from '../useWork.ts'
import { downloadExportZip } from './downloadExportZip.ts'
import { writeProfileExport } from './exportPayload.ts'
import { formatExportSize, type OverrideExportSummary, summarizeExportFiles } from './exportSummary.ts'
import { FragmentTable } from './FragmentTable.tsx'
import { buildOverrideExport, type SkippedOverride } from './overrideExport.ts'
import { SkippedChanges } from './SkippedChanges.tsx'

interface ExportPanelProps {
  changes: readonly ChangeRecord[]
  storage: ProfileStorageAdapter
  profileName: string
  onRefresh: () => void
}

/**
 * Appends a plain "s", so it suits only words that form their plural that way: 1 gives "1 file", 0
 * gives "0 files".
 */
const count = (number: number, word: string) => `${number} ${word}${number === 1 ? '' : 's'}`

const tellDone = (done: string, icons: readonly string[]) =>
  toast.success(done, { duration: EXPORT_MESSAGE_MS, description: tellIcons(icons) })

/**
 * An empty list shows nothing, so callers pass `skipped` on without a check. The suffix lands
 * directly before the colon and has to bring its own leading space, as in "2 records could not be
 * exported to the ZIP: …".
 */
function tellSkipped(skipped: readonly SkippedOverride[], suffix = '') {
  if (skipped.length === 0) return
  const list = skipped.map(({ canonicalRef, reason }) => `${canonicalRef} (${reason})`).join('; ')
  toast.warning(`${count(skipped.length, 'record')} could not be exported${suffix}: ${list}`)
}

/** Shows what an export of the profile would contain, and writes it to a folder or a ZIP file. */
export function ExportPanel(props: ExportPanelProps) {
  return (
    <div className="grid gap-3">
      <HowItWorks />
      <Preview {...props} />
    </div>
  )
}

/** What an export would contain now. Undefined until the game's files have been read. */
function useSummary(changes: readonly ChangeRecord[]): OverrideExportSummary | undefined {
  // While a build for newer changes runs, the previous summary stays in place. The loading state
  // therefore appears only before the first result.
  const [summary, setSummary] = useState<OverrideExportSummary>()
  // The array is compared by identity, so the owner should pass the same one until the changes
  // differ. A new array on each of its renders would start a build each time.
  useEffect(() => {
    // Builds can finish out of order. The cleanup clears the flag that belongs to the older run,
    // so a slow build of earlier changes can't overwrite the summary of later ones.
    let isLatest = true
    void buildOverrideExport(changes).then(built => {
      if (isLatest) setSummary(summarizeExportFiles(built))
    })
    return () => {
      isLatest = false
    }
  }, [changes])
  return summary
}

function Preview(props: ExportPanelProps) {
  // `LoadedPreview` mounts only once there is a summary, so it can treat the summary's fields as
  // present.
  const summary = useSummary(props.changes)
  return summary ? <LoadedPreview {...props} {...summary} /> : <LoadingState label="Preparing the export" />
}

function LoadedPreview(props: ExportPanelProps & OverrideExportSummary) {
  // `fileCount` and `totalBytes` cover the fragments alone, not the manifest or the patch notes,
  // which is why the notes get a pill of their own.
  const { storage, profileName, onRefresh, fileCount, totalBytes, skippedCount, gone, rows } = props
  const { running, run } = useWork()
  // Any running task locks both buttons, but only the button whose key equals `running` shows that
  // it is working.
  const isLocked = running !== undefined
  // Both read the changes again, because somebody else who shares the profile may have saved some.
  const write = () =>
    run('folder', 'Failed to write the export folder.', async () => {
      // Nothing is reported until the write has finished: a failure leaves this function before
      // the toasts and `onRefresh`. `written` includes the manifest and the patch notes, so three
      // fragments with notes are reported as 5 files, although the pill says 3.
      const { written, skipped, icons } = await writeProfileExport(storage, await listChanges(storage), profileName)
      tellDone(`Wrote ${count(written, 'file')} to the profile's export/ folder.`, icons)
      tellSkipped(skipped)
      onRefresh()
    })
  const downloadZip = () =>
    run('zip', 'Failed to build the export ZIP.', async () => {
      // `made` keeps the ZIP's name, its file count and the icons. As with the folder, the count
      // includes the manifest and any patch notes.
      const { skipped, ...made } = await downloadExportZip(await listChanges(storage), profileName)
      tellDone(`Downloaded ${made.zipName} (${made.fileCount} files).`, made.icons)
      tellSkipped(skipped, ' to the ZIP')
      onRefresh()
    })

  // With no fragments, only the ZIP button is disabled. Writing the folder must stay possible
  // then, because it replaces an earlier export whose fragments would otherwise remain.
  return (
    <>
      <div className="tm-row">
        <StatusPill variant="info">{count(fileCount, 'file')}</StatusPill>
        <StatusPill>{formatExportSize(totalBytes)}</StatusPill>
        {fileCount > 0 && <StatusPill>+ PATCH_NOTES.md</StatusPill>}
        {skippedCount > 0 && <StatusPill variant="warning">{skippedCount} skipped</StatusPill>}
        <span className="flex-1" />
        <WorkButton
          variant="primary"
          icon={FolderDown}
          working={running === 'folder'}
          disabled={isLocked}
          onClick={write}
        >
          Write export folder
        </WorkButton>
        <WorkButton
          icon={Download}
          working={running === 'zip'}
          disabled={isLocked || fileCount === 0}
          onClick={downloadZip}
        >
          Download as ZIP
        </WorkButton>
      </div>
      <p>
        A <Link to={pagePath('LauncherDeploy')}>deploy</Link> takes what lies in your Custom Creations folder. Keep the
        profile of the server that you deploy to in there, and those of other servers elsewhere.
      </p>
      <p className="text-sm text-muted">
        “Write export folder” refreshes <code>export/</code> inside the profile folder (stale fragments are replaced)
        and drops the merge manifest (<code>tessmark-export-contract.json</code>) at its root, alongside a player-facing{' '}
        <code>PATCH_NOTES.md</code> generated from your change log (field diffs plus your “why this change” notes). The
        ZIP carries the same payload.
      </p>
      {fileCount > 0 ? (
        <FragmentTable rows={rows} />
      ) : (
        <EmptyState
          title="Nothing to export"
          description="Save at least one override in Browse & Edit, then come back to generate bin-ready fragments. If an earlier export had some, write the export folder once more: the next deploy then gives the server its own content back."
        />
      )}
      <SkippedChanges skippedCount={skippedCount} gone={gone} />
    </>
  )
}

/**
 * The folder and file names in this text are typed out, not taken from the constants that the
 * export uses, so a change of the layout has to be repeated here.
 */
const HowItWorks = () => (
  <WhatThisDoes title="How override export works" defaultOpen>
    The export contains only your overrides, laid out exactly like the game data (<code>data/defs/powers</code>,{' '}
    <code>texts/english/powers</code>). Each <code>*.override.powers</code> / <code>*.override.powersets</code> fragment
    is routed by the manifest to its canonical file. A deploy writes the fields that you have changed into the
    same-named block there, and <strong>nothing else in the file is touched</strong>. Display-string overrides ride the
    keyed .ms merge, re-pointing the same canonical PString key at your new text.
  </WhatThisDoes>
)
