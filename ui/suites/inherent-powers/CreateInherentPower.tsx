/*
 * Chooses between the editor for whole mechanics and the one for single powers, from the stored
 * record, the template in the location or the address, in that order.
 */
import { useLocation, useSearchParams } from 'react-router'
import { useStoredRecord } from '#ui/data/useStoredRecord.ts'
import { LoadingPage } from '#ui/kit/LoadingPage.tsx'
import { isInherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { EditorPage, templateOf } from '#ui/tools/editor/EditorPage.tsx'
import { MECHANIC_EDITOR } from './mechanicEditor.tsx'
import { SINGLE_POWER_EDITOR } from './singlePowerEditor.tsx'

/** Whole mechanics and single powers are stored as one kind of record. This page opens each in its own editor. */
export function CreateInherentPower() {
  const [query] = useSearchParams()
  const template = templateOf(useLocation())
  const id = query.get('id')
  const { data, isLoading } = useStoredRecord('InherentPower', id)
  // Without this wait, the data would still be missing and the choice would fall to the `tab`
  // parameter, which could open the wrong editor first.
  if (id && isLoading) return <LoadingPage label="Reading the record" />
  const begun = id ? data : template
  // With nothing to inspect, `tab=legacy` leads to the single power editor and any other value, or
  // none, to the mechanic editor.
  const isMechanic = begun ? isInherentMechanicRecord(begun) : query.get('tab') !== 'legacy'
  return isMechanic ? (
    <EditorPage key="mechanic" suite={MECHANIC_EDITOR} />
  ) : (
    <EditorPage key="single" suite={SINGLE_POWER_EDITOR} />
  )
}
