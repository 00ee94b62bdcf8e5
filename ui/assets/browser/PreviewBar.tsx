/*
 * Offers the actions on the selected asset: show it in its folder, copy its path, write it to a
 * workspace, or load its preview again. The first three are wrapped in `reportFailure`, so they
 * can simply throw when something goes wrong and show a toast only on success. The selected asset
 * and the workspace belong to the parent.
 */
import { Copy, FolderInput, FolderSearch, RotateCw } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { reportFailure } from '#ui/kit/reportFailure.ts'
import { revealInFolder } from '../disk/assetViewerBridge.ts'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { extractAssetEntry } from '../index/extractAssetEntry.ts'
import type { AssetSource } from '../sources/assetSource.ts'
import { validateAssetSource } from '../sources/validateAssetSource.ts'

interface PreviewBarProps {
  entry: AssetEntry | undefined
  workspaces: readonly AssetSource[]
  workspace: AssetSource | undefined
  onChooseWorkspace: (id: string) => void
  /**
   * Gets the entry that is already selected; the browser answers by selecting it once more.
   */
  onRefresh: (entry: AssetEntry) => void
}

/**
 * For an entry of an archive, `sourcePath` is the path of the archive, so it's the archive's
 * folder that opens.
 */
const reveal = reportFailure('Reveal failed', async ({ sourcePath }: AssetEntry) => {
  await revealInFolder(sourcePath)
  toast.success('Opened containing folder.')
})

/**
 * Here too an entry of an archive yields the path of the archive, without the path inside it.
 */
const copyPath = reportFailure('Copy failed', async ({ sourcePath }: AssetEntry) => {
  await copyToClipboard(sourcePath)
  toast.success('Asset path copied.')
})

const extract = reportFailure('Copy/extract failed', async (entry: AssetEntry, workspace: AssetSource) => {
  // A path of blanks counts as none. This is checked first, so that the user is asked for a folder
  // instead of reading about a failed validation.
  if (!workspace.path.trim()) throw new Error('Select a destination workspace source first.')
  // The host writes only to folders that were validated since the program started.
  const { status, statusMessage } = await validateAssetSource(workspace)
  // Stops before anything is written, and passes on the reason that the validation gave.
  if (status !== 'available') throw new Error(`The workspace "${workspace.label}" can't be used: ${statusMessage}`)
  // Uses the path without the blanks around it, and gets back where the asset was written.
  const written = await extractAssetEntry(entry, workspace.path.trim())
  // Without a returned path there is no message of success.
  if (written) toast.success(`Asset written to workspace: ${written}`)
})

/** The buttons for the selected asset. */
export function PreviewBar({ entry, workspaces, workspace, onChooseWorkspace, onRefresh }: PreviewBarProps) {
  // The click handlers check `entry` again although the buttons are disabled without it, because
  // TypeScript can't tell that from `disabled`.
  return (
    <div className="tm-preview-bar">
      <Button size="small" disabled={!entry} onClick={() => entry && void reveal(entry)}>
        <FolderSearch />
        Reveal
      </Button>
      <Button size="small" disabled={!entry} onClick={() => entry && void copyPath(entry)}>
        <Copy />
        Copy Path
      </Button>
      <Select
        aria-label="Workspace"
        value={workspace?.id ?? ''}
        options={[
          { value: '', label: 'Select workspace source' },
          ...workspaces.map(({ id, label }) => ({ value: id, label })),
        ]}
        onChange={onChooseWorkspace}
      />
      <Button
        size="small"
        disabled={!entry || !workspace}
        onClick={() => entry && workspace && void extract(entry, workspace)}
      >
        <FolderInput />
        Copy/Extract
      </Button>
      <Button size="small" variant="quiet" disabled={!entry} onClick={() => entry && onRefresh(entry)}>
        <RotateCw />
        Refresh Preview
      </Button>
    </div>
  )
}
