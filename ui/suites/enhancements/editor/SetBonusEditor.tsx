/*
 * Edits the bonuses inside the boost set record. BONUS_ROWS describes the list to a RecordForm,
 * and SetBonusEditor gives that form the whole boostSet draft with the editor's change function
 * and issues. A bonus stores its powers as an array while the user sees one multi-line box, so
 * AutoPowers turns the array into text for display and uses linesOf to turn the text back into an
 * array at each change.
 */
import { useState } from 'react'
import { Field } from '#ui/kit/form/Field.tsx'
import type { ChangeRecord, FormRows, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import type { BoostSetDraft, DraftBonus } from '#ui/records/enhancements/boostSetDraft.ts'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { PanelIntro } from './PanelIntro.tsx'

/**
 * Spaces around a line and empty lines are lost here: " A\n\nB" gives ["A", "B"], and an empty
 * text gives an empty list.
 */
const linesOf = (text: string) =>
  text
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)

/**
 * A box with one power per line. It keeps the text as typed, with empty lines, until the list is changed from
 * elsewhere.
 */
function AutoPowers({ record, onChange }: OwnRowProps<DraftBonus>) {
  const [typed, setTyped] = useState('')
  const stored = record.AutoPowers.join('\n')
  // The typed text is shown as long as it reduces to the stored list. Typing "A" and Enter stores
  // ["A"], and "A\n" reduces to the same, so the new empty line stays. Showing the stored text
  // instead would remove that line at once, and a second power could not be begun.
  return (
    <div className="col-span-full">
      <Field
        label="Auto Powers (one per line)"
        note={
          <>
            Example: <code>Set_Bonus.Set_Bonus.Fire_Cold_Mez_Res_1</code>
          </>
        }
      >
        <Textarea
          className="font-mono"
          placeholder={'Set_Bonus.Set_Bonus.Improved_Recovery_1\nSet_Bonus.Set_Bonus.Increased_Health_1'}
          value={linesOf(typed).join('\n') === stored ? typed : stored}
          onChange={text => {
            setTyped(text)
            onChange(now => ({ ...now, AutoPowers: linesOf(text) }))
          }}
        />
      </Field>
    </div>
  )
}

const BONUS_ROWS: FormRows<BoostSetDraft> = [
  {
    list: 'Bonuses',
    label: 'Bonuses',
    itemLabel: 'Bonus',
    note: 'No set bonuses defined. Click "Add Bonus" to create one.',
    title: () => '',
    // A bonus without a minimum shows a question mark: null with two powers reads "from ?
    // enhancements: 2 power(s)".
    summary: ({ MinBoosts, AutoPowers }) => `from ${MinBoosts ?? '?'} enhancements: ${AutoPowers.length} power(s)`,
    create: () => ({ MinBoosts: 2, MaxBoosts: 2, AutoPowers: [] }),
    rows: [
      { control: 'number', field: 'MinBoosts', label: 'Min Enhancements Required', whole: true, emptyAs: null },
      { control: 'number', field: 'MaxBoosts', label: 'Max Enhancements', whole: true, emptyAs: null },
      { component: AutoPowers },
    ],
  },
]

interface SetBonusEditorProps {
  editor: EnhancementSetEditorState
}

/** Edits the bonuses that players get for several enhancements of the set. */
export const SetBonusEditor = ({ editor: { content, operations, validation } }: SetBonusEditorProps) => (
  <section className="grid gap-4">
    <PanelIntro title="Set Bonuses">
      Define bonuses granted when multiple enhancements from this set are slotted
    </PanelIntro>
    <RecordForm
      rows={BONUS_ROWS}
      record={content.boostSet}
      onChange={operations.changeBoostSet satisfies ChangeRecord<BoostSetDraft>}
      isExpert
      issues={validation.issues}
      entityType="EnhancementSet"
    />
  </section>
)
