import { createContext, useContext } from 'react'

/** What ties a control to the label, note and error of the `Field` around it. */
export interface FieldControl {
  id?: string
  /** For controls of several parts, which a label cannot name by their id. */
  'aria-labelledby'?: string
  'aria-describedby'?: string
  'aria-invalid'?: true
  /** What is wrong, where there is no room for it under the control. */
  title?: string
}

export const FieldContext = createContext<FieldControl>({})

/** For a control of one's own inside a `Field`: spread the answer on its input. */
export const useFieldControl = () => useContext(FieldContext)
