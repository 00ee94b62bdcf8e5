import { createContext, useContext } from 'react'

/** Attributes that connect a control with the label, note and error of the `Field` around it. */
export interface FieldControl {
  id?: string
  /** For controls of several parts, which a label cannot name by their id. */
  'aria-labelledby'?: string
  'aria-describedby'?: string
  'aria-invalid'?: true
  /** The error, where there is no room for it under the control. */
  title?: string
}

export const FieldContext = createContext<FieldControl>({})

/** Returns the attributes for a control inside a `Field`: spread them on its input. */
export const useFieldControl = () => useContext(FieldContext)
