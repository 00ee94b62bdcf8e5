import type { ComponentType, ReactNode } from 'react'
import type { SelectOption } from './Select.tsx'

/** Changes a form's record: given what the record is now, answers what it becomes. React's state setters fit. */
export type ChangeRecord<R> = (update: (now: R) => R) => void

/** What stands in one view of the form only; without it, in both. */
interface Shown {
  only?: 'beginner' | 'expert'
}

interface FieldWords {
  label: string
  help?: string
  examples?: readonly string[]
  /** Offers values of earlier records of the same kind. */
  suggest?: true
  /** A line under the control. */
  note?: ReactNode
}

interface TextRow<Field> extends FieldWords {
  control: 'text' | 'lines'
  field: Field
  placeholder?: string
  /** Stands beside the box and fills it: a button that offers saved icons, for one. */
  picker?: ComponentType<{ onPick: (value: string) => void }>
}

interface NumberRow<Field> extends FieldWords {
  control: 'number'
  field: Field
  whole?: true
  step?: number
  /** What an empty box, and a 0, are stored as. */
  emptyAs?: number
}

interface ChoiceRow<Field> extends FieldWords {
  control: 'choice'
  field: Field
  options: readonly SelectOption<string>[]
  placeholder?: string
  /** The option that empties the field. */
  none?: string
}

/** A row whose control edits one field, without regard to the record's type. */
export type ValueRow<Text = string, Numeric = string> = Shown & (TextRow<Text> | NumberRow<Numeric> | ChoiceRow<Text>)

type FieldOf<R, V> = { [F in keyof R]-?: NonNullable<R[F]> extends V ? F : never }[keyof R] & string

/** One row of a form: what it says, and which field it edits with which control. */
export type FieldRow<R> = ValueRow<FieldOf<R, string>, FieldOf<R, number>>

/** For what no row can say: a component with fields of its own. */
export interface OwnRow<R> extends Shown {
  component: ComponentType<{ record: R; onChange: ChangeRecord<R> }>
}

/** Rows in a box that is closed at first. */
export interface FoldedRows<R> extends Shown {
  fold: string
  rows: FormRows<R>
}

export type FormRows<R> = readonly (FieldRow<R> | OwnRow<R> | FoldedRows<R>)[]
