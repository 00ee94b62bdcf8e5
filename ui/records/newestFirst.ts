import { textOf } from './looseValue.ts'

const timeOf = (date: unknown) => Date.parse(textOf(date)) || 0

/** The newest first, by one of their dates; what has none stands last. */
export const newestFirst = <R>(records: readonly R[], dateOf: (record: R) => unknown): R[] =>
  records.toSorted((one, other) => timeOf(dateOf(other)) - timeOf(dateOf(one)))
