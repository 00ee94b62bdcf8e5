/*
 * Holds the edited powerset and derives everything else from it on each render: the issues, the
 * file texts and the export panel. A second state, kept, marks the version that needs no saving,
 * and the difference between the two drives the autosave and the warning on leaving. There are two
 * ways to recover work: a draft saved earlier under the same name, and the fields that the
 * autosave holds. Both buttons save first, and stop if that fails.
 */
import { Save } from 'lucide-react'
import { useState } from 'react'
import { flushSync } from 'react-dom'
import { toast } from 'sonner'
import { useDraftAutosave } from '#ui/data/useDraftAutosave.ts'
import { generatePowersetFiles } from '#ui/export/checks/powersets/powersetFiles.ts'
import { PowersetExportPanel } from '#ui/export/powersets/PowersetExportPanel.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { counted } from '#ui/kit/counted.ts'
import { useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { useCreationMode } from '#ui/kit/form/creationMode.ts'
import { CreationModeToggle } from '#ui/kit/form/CreationModeToggle.tsx'
import { changeTogether, useUndoOffers } from '#ui/kit/form/offerUndo.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { DraftRecoveryBanner } from '#ui/tools/drafts/DraftRecoveryBanner.tsx'
import { findEarlierDraft } from './keptDrafts.ts'
import { POWER_LIST } from './powerFields.ts'
import { SETTLED_SET_FIELDS, UNSETTLED_SET_FIELDS } from './setFields.ts'
import { checkWorkspace } from './workspaceChecks.ts'

interface PowersetEditorFormProps {
  /**
   * Read only when the form mounts. To start with another powerset, the parent has to change the
   * form's key.
   */
  initialPowerset: Powerset
  /** Saves the powerset as a draft. Returns false when there was no room. */
  onSaveDraft: (powerset: Powerset) => boolean
  /** Opens the draft in the form that can store it as a powerset. */
  onGoOn: (powerset: Powerset) => void
}

const KEPT_WHERE = { description: 'Go on with it under "Continue a draft..." of Create Powerset.' }

/**
 * Edits a powerset that is not stored yet: its fields, its powers and their file texts, with buttons to save a draft or
 * go on.
 */
export function PowersetEditorForm({ initialPowerset, onSaveDraft, onGoOn }: PowersetEditorFormProps) {
  const { isExpert, toggleMode } = useCreationMode()
  const [powerset, setPowerset] = useState(initialPowerset)
  // The version that counts as saved: the seed at first, then the last draft that was saved or
  // restored.
  const [kept, setKept] = useState(initialPowerset)
  // Compares identity and not content, so an equal copy also counts as changed.
  const isChanged = powerset !== kept
  const openedName = nameOf(initialPowerset)
  // State without a setter, so that the banner gets the same array on each render.
  const [startRecords] = useState([initialPowerset])
  // Passes null while nothing is unsaved, so there is nothing to autosave then. The name from the
  // start is used, even if the set is renamed meanwhile.
  const typed = useDraftAutosave(isChanged ? powerset : null, 'Powerset', '', openedName)
  useLossWarning(isChanged, typed.done)
  // Given as a function, so storage is searched once, on mounting, and not on each render.
  const [earlier, setEarlier] = useState(() => findEarlierDraft(initialPowerset))
  useUndoOffers()
  // Replaces the whole powerset with the earlier draft.
  const restore = (draft: Powerset) => {
    typed.leave()
    changeTogether(
      setPowerset,
      () => draft,
      'The draft is restored.',
      () => {
        // Runs when the restoring is undone. Here, kept is still the value from before it, because
        // the function closed over that render, so the changes count as unsaved again if they did
        // before.
        setKept(kept)
        // Offers the draft again.
        setEarlier(draft)
      },
    )
    // The same object that is now being edited, so the form counts as unchanged right after
    // restoring.
    setKept(draft)
    setEarlier(undefined)
  }
  // Lays the recovered fields over the current powerset, and leaves fields that aren't among them
  // alone. Unlike restore, it doesn't touch kept, so the result counts as unsaved.
  const restoreTyped = (fields: object, draftId: string) => {
    typed.leave(draftId)
    changeTogether(setPowerset, now => ({ ...now, ...fields }), 'The draft is restored.', typed.leave)
  }
  // Returns whether the draft was saved. The buttons chain on it with &&, so a failure brings
  // neither the success message nor the next page.
  const keep = () => {
    const isKept = onSaveDraft(powerset)
    // Applied immediately, so that leaving the page right after this doesn't warn of unsaved changes.
    if (isKept)
      flushSync(() => {
        // Marks exactly the version that was written. On failure this is skipped, and the warning
        // on leaving stays active.
        setKept(powerset)
        setEarlier(undefined)
      })
    return isKept
  }
  const issues = checkWorkspace(powerset)
  // Goes from false to true and never back. If it followed the issues, the name field would lock
  // again at the first valid letter, in the middle of the correction. It is set during rendering,
  // which React allows for a component's own state, and the check that it is still false prevents
  // an endless loop.
  const [isNameFree, setNameFree] = useState(false)
  // Unlocks a name that no file can have: it has to be corrected here, or the set could never be exported.
  if (!isNameFree && issues.some(({ field }) => field === 'name')) setNameFree(true)
  // Made from the powerset being edited, so the preview needs no saving. The preview tab shows the
  // first two files.
  const { files } = generatePowersetFiles(powerset)
  // Shared by both forms, which therefore edit one and the same powerset.
  const form = { record: powerset, onChange: setPowerset, isExpert, issues, entityType: 'Powerset' }

  return (
    <Tabs defaultValue="editor" className="grid gap-4">
      <div className="tm-row">
        <TabsList>
          <TabsTrigger value="editor">Editor</TabsTrigger>
          <TabsTrigger value="preview">Preview DEF</TabsTrigger>
          <TabsTrigger value="export">Export</TabsTrigger>
        </TabsList>
        <div className="tm-row ml-auto">
          <CreationModeToggle isExpert={isExpert} onToggle={toggleMode} />
          <Button onClick={() => keep() && toast.success('Draft saved locally.', KEPT_WHERE)}>
            <Save aria-hidden />
            Save Draft
          </Button>
          <Button variant="primary" onClick={() => keep() && onGoOn(powerset)}>
            Go On to Save
          </Button>
        </div>
      </div>
      <DraftRecoveryBanner
        entityType="Powerset"
        entityName={openedName}
        startRecords={startRecords}
        onRecover={restoreTyped}
      />
      {earlier && (
        <Notice tone="warning">
          <div className="tm-row">
            <p className="mr-auto">
              You have kept a draft of this set, with {counted(earlier.powers.length, 'power')}. Saving here replaces
              it.
            </p>
            <Button size="small" onClick={() => restore(earlier)}>
              Restore Draft
            </Button>
          </div>
        </Notice>
      )}
      {issues.length > 0 && (
        <Notice tone="error">{`Please fix ${counted(issues.length, 'validation issue')} before exporting.`}</Notice>
      )}
      <TabsContent value="editor" className="tm-set-editor">
        <Panel className="grid gap-4">
          <h2 className="text-lg font-semibold">Powerset Fields</h2>
          <RecordForm rows={isNameFree ? UNSETTLED_SET_FIELDS : SETTLED_SET_FIELDS} {...form} />
        </Panel>
        <Panel>
          <RecordForm rows={POWER_LIST} {...form} />
        </Panel>
      </TabsContent>
      <TabsContent value="preview" className="tm-file-pair">
        {files.slice(0, 2).map(file => (
          <FilesPreview key={file.filename} files={[file]} />
        ))}
      </TabsContent>
      <TabsContent value="export">
        <PowersetExportPanel powerset={powerset} />
      </TabsContent>
    </Tabs>
  )
}
