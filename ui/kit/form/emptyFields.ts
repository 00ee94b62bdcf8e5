import { createContext, useContext } from 'react'
import { textOf } from '#ui/records/looseValue.ts'

/** Whether empty fields show their errors, which they do only after a save was refused. */
export const MarksEmptyFields = createContext(false)

/** Returns the error to show under a field. An empty field shows none until a save was refused. */
export function useFieldFault(value: unknown, fault: string | undefined): string | undefined {
  const marksEmpty = useContext(MarksEmptyFields)
  return marksEmpty || textOf(value) ? fault : undefined
}
