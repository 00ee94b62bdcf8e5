import { textOf } from './looseValue.ts'

const timeOf = (date: unknown) => Date.parse(textOf(date)) || 0

/** Sorts records by a date, newest first. Records without a date come last. */
export const newestFirst = <R>(records: readonly R[], dateOf: (record: R) => unknown): R[] =>
  records.toSorted((one, other) => timeOf(dateOf(other)) - timeOf(dateOf(one)))
