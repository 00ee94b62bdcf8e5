import type { ComponentType, ReactNode } from 'react'
import type { Finding } from '#ui/records/finding.ts'
import type { SelectOption } from './Select.tsx'

/** Changes a form's record: `update` gets the present record and returns the new one. React's state setters fit. */
export type ChangeRecord<R> = (update: (now: R) => R) => void

/** A text or the options of a row, or a function that makes them from the record. */
export type Resolvable<R, Word> = Word | ((record: R) => Word)

/** Says when a row is shown; without either member, always. */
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
  /** Shows a button that suggests values from earlier records of the same kind. */
  suggest?: true
  /** Marks a field that is stored with the record but is in none of the server's files, so that the form says so. */
  isNote?: true
  /** Returns other fields that change with this one. `now` has the new value already. */
  sets?: (now: R, before: R) => Partial<R>
}

interface TextRow<R, Field> extends ValueWords<R> {
  control: 'text' | 'lines'
  field: Field
  placeholder?: Resolvable<R, string>
  /** Shown beside the box, which it fills: for example, a button that offers saved icons. */
  picker?: ComponentType<{ onPick: (value: string) => void }>
}

interface NumberRow<R, Field> extends ValueWords<R> {
  control: 'number'
  field: Field
  whole?: true
  step?: number
  /** The value stored for an empty box and for a 0. With null, an empty box clears the field and 0 stays 0. */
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

/** A choice from a long list, found by typing. Texts that are not in the list are allowed as well. */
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

/** Several words from a list of options, stored as a list or as one text with commas. Unknown words are kept. */
interface TokensRow<R, Field> extends ValueWords<R> {
  control: 'tokens'
  field: Field
  options: Resolvable<R, readonly SelectOption<string>[]>
  placeholder?: Resolvable<R, string>
  /** How many may be picked. */
  most?: number
  /** Words that are not among the options can be typed. */
  takesAny?: true
}

/**
 * The names of the fields that a row for values of type V can edit. A record with open keys allows any name, and a
 * field that may hold a number or a text allows the rows of both.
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

/** A row that edits one field: its texts and its control. */
export type FieldRow<R> = ControlRow<
  R,
  FieldOf<R, string>,
  FieldOf<R, number>,
  FieldOf<R, boolean>,
  FieldOf<R, string | readonly string[]>
>

/** A row that only shows a value. */
export interface ShownRow<R> extends Shown<R>, FieldWords<R> {
  shows: (record: R) => ReactNode
}

/** Props of a component that is a row of a form. */
export interface OwnRowProps<R> {
  record: R
  onChange: ChangeRecord<R>
  isExpert: boolean
  /** What the checks found, each with the path of its field in this record. */
  issues: readonly Finding[]
}

/** A component with fields of its own, for what no other row can describe. */
export interface OwnRow<R> extends Shown<R> {
  component: ComponentType<OwnRowProps<R>>
  /** The fields that it edits, so that an error in one of them leads to this row. */
  edits?: readonly string[]
}

/** Rows in a box that starts closed, unless `isOpen` is set. */
interface FoldedRows<R, Row> extends Shown<R> {
  fold: Resolvable<R, string>
  isOpen?: true
  rows: readonly Row[]
}

/** Rows under a heading. */
interface GroupedRows<R, Row> extends Shown<R> {
  group: Resolvable<R, string>
  /** Puts as many fields in a line as there is room for: use it for short ones. */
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
  /** The heading, such as "Powers"; `itemLabel` is the word for one of them: "Power". */
  label: string
  itemLabel: string
  /** Shown while the list is empty: what the list is for. */
  note?: ReactNode
  rows: readonly Row[]
  /** Returns the heading of an item; by default its name. */
  title?: (item: Item) => string
  /** A few words about an item that is closed. */
  summary?: (item: Item) => ReactNode
  create: (items: readonly Item[], record: R) => Item
  /** Buttons that each add an item with its fields filled in. */
  starts?: readonly { label: string; title: string; create: () => Item }[]
  /** Makes the copy of an item; without it none is offered. */
  copy?: (item: Item, items: readonly Item[]) => Item
  /** The order of the items matters and can be changed. */
  isOrdered?: true
  /**
   * By default, each item opens in its place. `table` shows small records as the lines of a table, with `rows` as its
   * columns. `beside` shows the names of many large records beside the fields of the chosen one.
   */
  look?: 'table' | 'beside'
  /** Returns what is shown before an item's name to tell the items apart. */
  mark?: (item: Item) => ReactNode
}

type ItemOf<Value> = NonNullable<Value> extends readonly (infer Item)[] ? Item : never

/** The list rows that a record's type allows. Written so that optional and loosely typed lists are allowed too. */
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

/** A record inside the form code, without its type: that has been checked where the rows were written. */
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

/** Returns a text or the options of a row for this record. */
export const resolve = <Word extends ReactNode | readonly SelectOption<string>[]>(
  word: Resolvable<Fields, Word>,
  record: Fields,
): Word => (typeof word === 'function' ? word(record) : word)
