/*
 * Saves the whole project to a JSON file, restores it from one, and sets the folder name for
 * legacy exports. Records and the icon library are separate stores: an export puts the icons into
 * the same file, and an import brings in the records first, then the icons, and then reloads the
 * program. The actions are wrapped in reportFailure with a title for the message, and the two
 * mutations show which one is running.
 */
import { useMutation } from '@tanstack/react-query'
import { Archive, Download, Upload } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import { toast } from 'sonner'
import { download } from '#ui/data/download.ts'
import { exportFullProject, importProject } from '#ui/data/projectBackup.ts'
import { getExportRootName, setExportRootName } from '#ui/export/write/exportRoot.ts'
import { findNewerIcons, importIconLibrary, listIconLibrary } from '#ui/icons/library/iconLibrary.ts'
import { Button } from '#ui/kit/Button.tsx'
import { chooseFile } from '#ui/kit/chooseFile.ts'
import type { Answer } from '#ui/kit/dialogs/askUser.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { reportFailure, submitting } from '#ui/kit/reportFailure.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { askToGoBack } from './askToGoBack.tsx'
import { SettingsCard } from './SettingsCard.tsx'

/** How long the user can read that the import worked, before the program reloads with the new records. */
const RELOAD_DELAY_MS = 1500

const exportProject = reportFailure('Export failed', async () => {
  const file = await exportFullProject({ icons: listIconLibrary() })
  // The date is the UTC day. A backup made in Auckland at 08:00 on 3 January 2026 is named
  // tessmark_backup_2026-01-02.json.
  download(file, `tessmark_backup_${new Date().toISOString().slice(0, 10)}.json`, 'application/json')
  toast.success('Project exported successfully')
})

const importFile = reportFailure('Import failed', async (file: File) => {
  // Kept outside the callback because the icons need the same answer after importProject has
  // finished.
  let goesBack: Answer = false
  const lists = await importProject(file, async (names, { icons }) => {
    // Records and icons that are newer here than in the file go into one list, so the user is
    // asked once for both.
    const newer = [...names, ...findNewerIcons(icons).map(({ name }) => name)]
    // With nothing newer there is nothing to lose, so the question is skipped and counts as
    // answered with yes.
    goesBack = newer.length === 0 || (await askToGoBack(newer))
    return goesBack
  })
  // Without lists there is no success message and no reload, and the icon library stays as it is.
  if (!lists) return
  importIconLibrary(lists.icons, goesBack)
  toast.success('Project imported successfully')
  setTimeout(() => location.reload(), RELOAD_DELAY_MS)
})

export function ProjectCard() {
  const exporting = useMutation({ mutationFn: exportProject })
  const importing = useMutation({ mutationFn: importFile })
  const chooseAndImport = async () => {
    const file = await chooseFile('.json')
    // If no file was chosen, the mutation doesn't start.
    if (file) importing.mutate(file)
  }
  return (
    <SettingsCard
      icon={Archive}
      title="Import / Export Project"
      description="Backup your entire project as a JSON file or restore from a previous backup."
    >
      <div className="flex flex-wrap gap-2">
        <WorkButton icon={Download} working={exporting.isPending} onClick={() => exporting.mutate()}>
          Export Project JSON
        </WorkButton>
        <WorkButton icon={Upload} working={importing.isPending} onClick={chooseAndImport}>
          Import Project JSON
        </WorkButton>
      </div>
      <p className="text-sm text-muted">
        Your changes to the game's own powers are not in the file. They lie in the folders that{' '}
        <Link to={pagePath('ServerContent')}>Server Content Studio</Link> shows below the names of your profiles. Copy
        those as well.
      </p>
      <ExportRoot />
    </SettingsCard>
  )
}

function ExportRoot() {
  const [name, setName] = useState(getExportRootName)
  const save = reportFailure('Export root not saved', () => {
    // The field and the toast show the name that the setter returns, which is the one in use, and
    // not the text as typed.
    const stored = setExportRootName(name)
    setName(stored)
    toast.success(`Exports go into "${stored}".`)
  })

  return (
    <form className="border-t border-line pt-4" onSubmit={submitting(save)}>
      <Field
        label="Legacy export root folder name"
        note="Used for exports that still nest under a named root inside ZIP or directory workflows. Powerset Download/Generate writes CoH-style data/ and texts/ paths directly under the folder you pick in the browser."
      >
        <div className="flex max-w-md gap-2">
          <Input placeholder="exports" value={name} onChange={setName} />
          <Button type="submit">Save</Button>
        </div>
      </Field>
    </form>
  )
}
