import type { ComponentType, ReactNode } from 'react'
import type { Finding } from '#ui/records/finding.ts'
import type { SelectOption } from './Select.tsx'

/** Changes a form's record: given what the record is now, answers what it becomes. React's state setters fit. */
export type ChangeRecord<R> = (update: (now: R) => R) => void

/** A word of a row, or how it follows from the record. */
export type Resolvable<R, Word> = Word | ((record: R) => Word)

/** When a row is there; without either, always. */
interface Shown<R> {
  only?: 'beginner' | 'expert'
  when?: (record: R) => boolean
}

interface FieldWords<R> {
  label: Resolvable<R, string>
  help?: string
  examples?: readonly string[]
  /** A line under the control. */
  note?: Resolvable<R, ReactNode>
  /** Takes the whole width of the form, as long texts and lists of words do unless told otherwise. */
  wide?: boolean
}

interface ValueWords<R> extends FieldWords<R> {
  /** Offers values of earlier records of the same kind. */
  suggest?: true
  /** The field is kept with the record, and no file of the server has it: the form says so. */
  isNote?: true
  /** What else changes with the field, given the record with its new value and as it was. */
  sets?: (now: R, before: R) => Partial<R>
}

interface TextRow<R, Field> extends ValueWords<R> {
  control: 'text' | 'lines'
  field: Field
  placeholder?: Resolvable<R, string>
  /** Stands beside the box and fills it: a button that offers saved icons, for one. */
  picker?: ComponentType<{ onPick: (value: string) => void }>
}

interface NumberRow<R, Field> extends ValueWords<R> {
  control: 'number'
  field: Field
  whole?: true
  step?: number
  /** What an empty box, and a 0, are stored as. Null clears the field and lets 0 be 0. */
  emptyAs?: number | null
  placeholder?: Resolvable<R, string>
}

interface ChoiceRow<R, Field> extends ValueWords<R> {
  control: 'choice'
  field: Field
  options: Resolvable<R, readonly SelectOption<string>[]>
  placeholder?: Resolvable<R, string>
  /** The option that empties the field. */
  none?: string
}

/** One of a long list, found by typing. A text that the list doesn't have may stand there as well. */
interface PickRow<R, Field> extends ValueWords<R> {
  control: 'pick'
  field: Field
  options: Resolvable<R, readonly SelectOption<string>[]>
  placeholder?: Resolvable<R, string>
}

interface SwitchRow<R, Field> extends ValueWords<R> {
  control: 'switch'
  field: Field
}

/** Words out of a known list, in a list or in one text with commas. Words that the known list lacks are kept. */
interface TokensRow<R, Field> extends ValueWords<R> {
  control: 'tokens'
  field: Field
  options: Resolvable<R, readonly SelectOption<string>[]>
  placeholder?: Resolvable<R, string>
  /** How many may be picked. */
  most?: number
  /** The list is not all there is: other words can be typed. */
  takesAny?: true
}

/**
 * A record that holds whatever keys a file has takes a row for any of them. A field that may hold a number or a text
 * takes the rows of both.
 */
type FieldOf<R, V> = string extends keyof R
  ? string
  : {
      [F in keyof R]-?: NonNullable<R[F]> extends V ? F : V extends NonNullable<R[F]> ? F : never
    }[keyof R] &
      string

type ControlRow<R, Texts, Numbers, Switches, Tokens> = Shown<R> &
  (
    | TextRow<R, Texts>
    | NumberRow<R, Numbers>
    | ChoiceRow<R, Texts>
    | PickRow<R, Texts>
    | SwitchRow<R, Switches>
    | TokensRow<R, Tokens>
  )

/** A row that edits one field: what it says, and with which control. */
export type FieldRow<R> = ControlRow<
  R,
  FieldOf<R, string>,
  FieldOf<R, number>,
  FieldOf<R, boolean>,
  FieldOf<R, string | readonly string[]>
>

/** A value that the form shows and nobody types. */
export interface ShownRow<R> extends Shown<R>, FieldWords<R> {
  shows: (record: R) => ReactNode
}

/** What a component in a form gets: all that the form itself knows. */
export interface OwnRowProps<R> {
  record: R
  onChange: ChangeRecord<R>
  isExpert: boolean
  /** What the checks say, each finding with the path of its field in this record. */
  issues: readonly Finding[]
}

/** For what no row can say: a component with fields of its own. */
export interface OwnRow<R> extends Shown<R> {
  component: ComponentType<OwnRowProps<R>>
  /** The fields that it edits: what the checks say of them leads here. */
  edits?: readonly string[]
}

/** Rows in a box that is closed at first, unless it says otherwise. */
interface FoldedRows<R, Row> extends Shown<R> {
  fold: Resolvable<R, string>
  isOpen?: true
  rows: readonly Row[]
}

/** Rows under a heading. */
interface GroupedRows<R, Row> extends Shown<R> {
  group: Resolvable<R, string>
  /** Short fields, as many in a line as there is room for. */
  isDense?: true
  note?: Resolvable<R, ReactNode>
  rows: readonly Row[]
}

/** The fields of a record inside the record. */
interface InnerRows<R, Field, Row> extends Shown<R> {
  inner: Field
  rows: readonly Row[]
}

/** Records in a list, each with rows of its own. */
export interface ListRows<R, Field, Item, Row> extends Shown<R> {
  list: Field
  /** "Powers", and one of them: "Power". */
  label: string
  itemLabel: string
  /** What the list is for; it stands there while the list is empty. */
  note?: ReactNode
  rows: readonly Row[]
  /** What an item is called. */
  title?: (item: Item) => string
  /** A few words about an item that is closed. */
  summary?: (item: Item) => ReactNode
  create: (items: readonly Item[], record: R) => Item
  /** Items that are filled in already, each behind a button of its own. */
  starts?: readonly { label: string; title: string; create: () => Item }[]
  /** Makes the copy of an item; without it none is offered. */
  copy?: (item: Item, items: readonly Item[]) => Item
  /** Their order means something, and can be changed. */
  isOrdered?: true
  /**
   * Small records are the lines of a table, and the rows its columns. Of many large ones the names stand beside the
   * fields of the one that is chosen.
   */
  look?: 'table' | 'beside'
  /** Stands before a name: what one tells the items apart by. */
  mark?: (item: Item) => ReactNode
}

type ItemOf<Value> = NonNullable<Value> extends readonly (infer Item)[] ? Item : never

/** Written so that an optional or loose list has rows as well. */
type ListOf<R> = {
  [F in keyof R & string]-?: ItemOf<R[F]> extends object ? ListRows<R, F, ItemOf<R[F]>, FormRow<ItemOf<R[F]>>> : never
}[keyof R & string]

type InnerOf<R> = {
  [F in keyof R & string]-?: NonNullable<R[F]> extends readonly unknown[]
    ? never
    : NonNullable<R[F]> extends object
      ? InnerRows<R, F, FormRow<NonNullable<R[F]>>>
      : never
}[keyof R & string]

export type FormRow<R> =
  | FieldRow<R>
  | ShownRow<R>
  | OwnRow<R>
  | FoldedRows<R, FormRow<R>>
  | GroupedRows<R, FormRow<R>>
  | InnerOf<R>
  | ListOf<R>

export type FormRows<R> = readonly FormRow<R>[]

/** Inside the form a record is fields by name: its type has done its work where the rows were written. */
export type Fields = Readonly<Record<string, unknown>>

export type AnyFieldRow = ControlRow<Fields, string, string, string, string>

export type AnyListRows = ListRows<Fields, string, Fields, AnyRow>

export type AnyRow =
  | AnyFieldRow
  | ShownRow<Fields>
  | OwnRow<Fields>
  | FoldedRows<Fields, AnyRow>
  | GroupedRows<Fields, AnyRow>
  | InnerRows<Fields, string, AnyRow>
  | AnyListRows

/** A word of a row as it reads for this record. */
export const resolve = <Word extends ReactNode | readonly SelectOption<string>[]>(
  word: Resolvable<Fields, Word>,
  record: Fields,
): Word => (typeof word === 'function' ? word(record) : word)
