/*
 * Writes the edited model and its note to the profile as an override record, or deletes that
 * record after a confirmation. Both actions go through one `run`, and while either is under way
 * both buttons are disabled. A save first reads the stored record again, builds the content over
 * it, writes it, marks the edit as saved and then tells the parent. A reset leaves the edit state
 * alone and relies on the parent to close or reload the editor.
 */
import { RotateCcw, Save } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { ConfirmDialog } from '#ui/kit/dialogs/ConfirmDialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { textOf } from '#ui/records/looseValue.ts'
import type { ChangeRecord, OverridableEntityType } from '../changes/changeRecord.ts'
import { deleteChange, findChange, saveChange } from '../changes/changeStore.ts'
import { CHANGE_STATUS_MESSAGES, WAY_TO_SERVER } from '../changes/changeWords.ts'
import type { ProfileStorageAdapter } from '../profiles/profileStorage.ts'
import type { StockEntity } from '../stock/openStock.ts'
import { useWork } from '../useWork.ts'
import type { useOverrideEdit } from './useOverrideEdit.ts'

interface SaveOverrideProps {
  entityType: OverridableEntityType
  storage: ProfileStorageAdapter
  stock: StockEntity
  edit: ReturnType<typeof useOverrideEdit>
  /**
   * Decides the wording of the save button and whether a reset is offered. It is also the fallback
   * when the stored record can't be read.
   */
  existingChange: ChangeRecord | undefined
  onSaved: () => void
  onReverted: () => void
}

/** The buttons that save the edited values in the profile, or go back to the game's own. */
export function SaveOverride(props: SaveOverrideProps) {
  const { entityType, storage, stock, edit, existingChange, onSaved, onReverted } = props
  const { canonicalRef, fileName } = stock.source
  const [isAsking, setAsking] = useState(false)
  // `running` holds the name of the action under way, so only the button that was pressed shows as
  // working while both are blocked.
  const { running, run } = useWork()

  const save = () =>
    run('save', 'Failed to save the override.', async () => {
      // Somebody else who shares the profile may have saved this record since it was read.
      const stored = await findChange(storage, { entityType, canonicalRef }).catch(() => existingChange)
      // Has to come after the read above, because the content is built over the stored record and
      // not over the one that the editor was opened with. If the user emptied the display name,
      // the record is listed under the stock name.
      const { model, note } = edit.contentOver(stored)
      const { status, record } = await saveChange(storage, {
        entityType,
        canonicalRef,
        canonicalFile: fileName,
        displayName: textOf(model.displayName) || textOf(stock.model.displayName),
        canonical: stock.model,
        override: model,
        note,
      })
      // A save may return no record, and then the edit isn't marked as saved. A save that throws
      // never gets this far, so the edits still count as unsaved.
      if (record) edit.markSaved(record)
      // An unchanged result gets a neutral message without the way to the server, as there is
      // nothing new to bring there.
      if (status === 'unchanged') toast.info(CHANGE_STATUS_MESSAGES[status])
      else toast.success(CHANGE_STATUS_MESSAGES[status], WAY_TO_SERVER)
      onSaved()
    })
  // Runs only from the confirmation dialog; the button itself just opens it.
  const reset = () =>
    run('reset', 'Failed to remove the override.', async () => {
      // The record may be gone already, for instance if somebody who shares the profile removed
      // it. That isn't treated as a failure: only the message differs, and the parent is told in
      // both cases.
      const wasThere = await deleteChange(storage, entityType, canonicalRef)
      if (wasThere) toast.success('Override removed — this entity ships canonical values again.', WAY_TO_SERVER)
      else toast.info('No override existed for this entity.')
      onReverted()
    })

  return (
    <Panel padding="sm" className="grid gap-3">
      <Field
        label="Why this change"
        help={<small className="font-normal text-muted">(goes into your patch notes)</small>}
      >
        <Textarea
          value={edit.note}
          rows={2}
          placeholder="e.g. Recharge lowered to match live server pacing"
          onChange={edit.changeNote}
        />
      </Field>
      <div className="tm-row">
        <WorkButton
          type="submit"
          variant="primary"
          icon={Save}
          working={running === 'save'}
          disabled={!!running}
          onClick={save}
        >
          {existingChange ? 'Update override' : 'Save override'}
        </WorkButton>
        {existingChange && (
          <WorkButton
            variant="quiet"
            icon={RotateCcw}
            working={running === 'reset'}
            disabled={!!running}
            onClick={() => setAsking(true)}
          >
            Reset to canonical
          </WorkButton>
        )}
      </div>
      <ConfirmDialog
        open={isAsking}
        danger
        title="Reset to canonical?"
        description={`This deletes the override record for ${canonicalRef}. The entity will ship stock game values again and disappear from your change log and export.`}
        confirmLabel="Reset to canonical"
        onConfirm={reset}
        onClose={() => setAsking(false)}
      />
    </Panel>
  )
}
