import { LoaderCircle, WandSparkles } from 'lucide-react'
import { useState } from 'react'
import { storageManager } from '#ui/data/storageManager.ts'
import type { StoredContentType } from '#ui/records/contentTypes.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import { freeName } from '#ui/records/nextCopyName.ts'
import { namedRecord, nameFieldsOf } from '#ui/records/recordNames.ts'
import { placeholderFor, suggestValue, type SuggestedType, valueAt } from './suggestValue.ts'

interface SuggestValueButtonProps {
  fieldName: string
  fieldType?: SuggestedType
  /** The type of the stored records to search. Case, blanks, underscores and hyphens do not matter. */
  entityType: string
  onSuggest: (value: unknown) => void
  /** The form's record, from which the field's value is read if `currentValue` is left out. */
  currentContext?: object
  currentValue?: unknown
  tabIndex?: number
}

/** Whether values are suggested from the stored records of a type. */
const IS_SUGGESTED: Readonly<Record<StoredContentType, boolean>> = {
  Powerset: true,
  Archetype: true,
  InherentPower: true,
  TemporaryPower: true,
  NPC: true,
  Animation: true,
  IncarnatePower: true,
  Salvage: true,
  Recipe: true,
  Inspiration: false,
  EnhancementSet: false,
}

const SUGGESTED_FROM = (Object.keys(IS_SUGGESTED) as StoredContentType[]).filter(type => IS_SUGGESTED[type])

async function recordsOf(entityType: string): Promise<readonly unknown[]> {
  const key = entityType.replaceAll(/[\s_-]/g, '').toLowerCase()
  const found = SUGGESTED_FROM.find(type => type.toLowerCase() === key)
  return found ? storageManager.list(found) : []
}

/** Changes a suggested internal name that is taken: two records with one name would define the same thing. */
const unusedName = (name: unknown, entityType: string, records: readonly unknown[]) =>
  freeName(
    textOf(name),
    records.map(record => namedRecord(entityType, fieldsOf(record)).name),
  )

/** A button that suggests a value for a field from the user's own earlier records. */
export function SuggestValueButton(props: SuggestValueButtonProps) {
  const { fieldName, fieldType = 'string', entityType, onSuggest, currentContext, tabIndex } = props
  const [isBusy, setBusy] = useState(false)

  const suggest = async () => {
    if (isBusy) return
    setBusy(true)
    const { currentValue = valueAt(currentContext, fieldName) } = props
    const value = await recordsOf(entityType).then(
      records => {
        const suggested = suggestValue(records, { fieldName, fieldType, currentValue })
        return fieldName === nameFieldsOf(entityType).internal ? unusedName(suggested, entityType, records) : suggested
      },
      () => placeholderFor({ fieldName, fieldType, currentValue: props.currentValue }),
    )
    onSuggest(value)
    setBusy(false)
  }

  return (
    <button
      type="button"
      className="tm-field-button"
      aria-label="Suggest local value"
      title="Suggest local value"
      // With `disabled`, the button would lose the focus.
      aria-disabled={isBusy}
      tabIndex={tabIndex}
      onClick={() => void suggest()}
    >
      {isBusy ? <LoaderCircle aria-hidden className="animate-spin" /> : <WandSparkles aria-hidden />}
    </button>
  )
}
