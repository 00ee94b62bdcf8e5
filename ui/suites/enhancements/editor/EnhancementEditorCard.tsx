/*
 * Puts the controls for one enhancement together: text boxes for its names and help, a form built
 * from a table of fields, and the sections for procs, recipes and other support. It holds no state
 * of its own. Values come from the analyzed enhancement, and changes go out through the editor's
 * operations, addressed by the position in the list.
 */
import type { AnalyzedEnhancement } from '#ui/defs/enhancements/deriveAnalyses.ts'
import { MarksEmptyFields } from '#ui/kit/form/emptyFields.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { issuesWithin } from '#ui/kit/form/issuesWithin.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { ENHANCEMENT_FIELDS } from './enhancementFields.tsx'
import { ProcSection } from './ProcSection.tsx'
import { RecipeSection } from './RecipeSection.tsx'
import { StringFieldBox } from './StringFieldBox.tsx'
import { ArchetypeSection, HamiSection, SchemaSection } from './SupportSections.tsx'
import { NameInput } from './TypedInput.tsx'

interface EnhancementEditorCardProps {
  /**
   * Supplies the operations and the validation of the whole set, from which the card picks its own
   * share.
   */
  editor: EnhancementSetEditorState
  enhancement: AnalyzedEnhancement
  /**
   * The position in the set's list. Operations and issue paths both use it, so it must belong to
   * the enhancement passed beside it.
   */
  index: number
  /** Whether it was just added. Its name then gets the focus. */
  isNew: boolean
}

/** The card in which one enhancement is edited. */
export function EnhancementEditorCard({ editor, enhancement, index, isNew }: EnhancementEditorCardProps) {
  const { operations, validation } = editor
  // Issues of the whole set carry paths such as "enhancements[2].Name". The prefix ends in the dot
  // because the lookups below expect the bare field name, "Name".
  const issues = issuesWithin(validation.issues, `enhancements[${index}].`)
  // Returns the first error for a field, or undefined if there is none. Issues of a lower severity
  // are passed over here, but the form further down receives them too.
  const errorOf = (name: string) =>
    issues.find(({ severity, field }) => severity === 'error' && field === name)?.message
  // Props common to the text boxes. They take the record as "entity", since the same box also
  // edits texts of the set itself.
  const text = { entity: enhancement, index, operations }
  // The same values under the names that the sections expect.
  const part = { enhancement, index, operations }
  return (
    <div className="grid gap-4 border-t border-line p-4">
      <div className="form-grid">
        <Field label="Name *" error={errorOf('Name')}>
          <NameInput
            value={enhancement.Name}
            placeholder="e.g., Kinetic_Combat_A"
            onChange={name => operations.renameEnhancement(index, name)}
          />
        </Field>
        <StringFieldBox
          field="DisplayName"
          label="Display Name *"
          placeholder="P-string or display text"
          autoFocus={isNew}
          error={errorOf('DisplayName')}
          {...text}
        />
        <StringFieldBox
          field="DisplayShortHelp"
          label="DisplayShortHelp"
          placeholder="Short help text or P-string"
          hasModes
          {...text}
        />
        <StringFieldBox
          field="DisplayHelp"
          label="DisplayHelp"
          placeholder="Long help text or P-string"
          hasModes
          {...text}
        />
      </div>
      {/* The notice above the set lists missing fields at once, so they are marked here at once too. */}
      <MarksEmptyFields value>
        <RecordForm
          rows={ENHANCEMENT_FIELDS}
          record={enhancement}
          onChange={operations.changerOf(index)}
          isExpert
          issues={issues}
          entityType="EnhancementSet"
        />
      </MarksEmptyFields>
      <ProcSection {...part} />
      <RecipeSection {...part} />
      <SchemaSection {...part} />
      <ArchetypeSection {...part} />
      <HamiSection {...part} />
    </div>
  )
}
