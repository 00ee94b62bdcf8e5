/*
 * Edits the fields of the set itself: its internal name, its texts, and the rows of a form built
 * from a table of fields. Values are read from the editor's content and written back through its
 * operations. Errors from validation are placed beside the fields they concern. A new set is also
 * offered a start from one of the game's own.
 */
import { Copy } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { SET_ITSELF } from '#ui/records/enhancements/editEnhancementSet.ts'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { PanelIntro } from './PanelIntro.tsx'
import { SET_FIELDS } from './setFields.tsx'
import { StringFieldBox } from './StringFieldBox.tsx'
import { NameInput } from './TypedInput.tsx'

interface MetadataPanelProps {
  editor: EnhancementSetEditorState
  /**
   * Shown at the internal name when validation has no error for that field. Undefined if there is
   * nothing to report.
   */
  nameFault: string | undefined
  /** Opens the list of the game's own sets. */
  onBrowse: () => void
}

/**
 * Leaves out the issues about the category and keeps the rest in order. It returns a new list, so
 * the editor's validation is not changed.
 */
const withoutCategory = (issues: EnhancementSetEditorState['validation']['issues']) =>
  issues.filter(({ field }) => field !== 'AllowedPowerCategories')

/** The part of the editor for the names, category and levels of the set. */
export function MetadataPanel({ editor, nameFault, onBrowse }: MetadataPanelProps) {
  const { content, operations, validation } = editor
  const { boostSet } = content
  // True until the first edit or save. After that the button for copying a game set is gone, so it
  // can't be reached from here once the set has work in it.
  const isUntouched = !editor.isDirty && !editor.savedRecordId
  // Matches the whole field name. Errors inside an enhancement have paths that start with
  // "enhancements[", so a missing enhancement name is not reported at the name of the set.
  const errorOf = (name: string) => validation.errors.find(({ field }) => field === name)?.message
  // Props common to both text boxes. SET_ITSELF takes the place of a list position, which tells
  // the operations that the text belongs to the set and not to one of its enhancements.
  const text = { entity: boostSet, index: SET_ITSELF, operations }
  return (
    <section className="grid gap-4">
      <PanelIntro
        title="Enhancement Set Identity"
        action={
          isUntouched && (
            <Button size="small" onClick={onBrowse}>
              <Copy aria-hidden />
              Copy one of the game's sets
            </Button>
          )
        }
      >
        Define the core metadata and category mapping for this enhancement set.
      </PanelIntro>
      <div className="form-grid">
        <div className="col-span-full">
          <Field label="Internal Name *" error={errorOf('Name') ?? nameFault}>
            <NameInput value={boostSet.Name} placeholder="e.g., Kinetic_Combat" onChange={operations.renameSet} />
          </Field>
        </div>
        <StringFieldBox
          field="DisplayName"
          label="Display Name *"
          placeholder="P-string or text"
          error={errorOf('DisplayName')}
          {...text}
        />
        <StringFieldBox field="GroupName" label="Group Name" placeholder="P-string" {...text} />
      </div>
      <RecordForm
        rows={SET_FIELDS}
        record={boostSet}
        onChange={operations.changeBoostSet}
        isExpert
        // While no category is picked, the field has a note of its own about it, so issues about the category are
        // hidden.
        issues={boostSet.AllowedPowerCategories ? validation.issues : withoutCategory(validation.issues)}
        entityType="EnhancementSet"
      />
    </section>
  )
}
