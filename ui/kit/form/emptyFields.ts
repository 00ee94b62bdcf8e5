import { createContext, useContext } from 'react'
import { textOf } from '#ui/records/looseValue.ts'

/** Whether boxes that are still to be filled are marked: they are once a save was refused. */
export const MarksEmptyFields = createContext(false)

/** What is said under a field. A box that is still to be filled is no fault before a save was refused. */
export function useFieldFault(value: unknown, fault: string | undefined): string | undefined {
  const marksEmpty = useContext(MarksEmptyFields)
  return marksEmpty || textOf(value) ? fault : undefined
}
