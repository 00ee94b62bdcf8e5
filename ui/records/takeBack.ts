import { fieldsOf, isFields } from './looseValue.ts'

type Fields = Readonly<Record<string, unknown>>

const isSame = (one: unknown, other: unknown) => one === other || JSON.stringify(one) === JSON.stringify(other)

function fieldsBack(now: Fields, before: Fields, after: Fields): Fields {
  const back = new Map(Object.entries(now))
  for (const field of new Set([...Object.keys(before), ...Object.keys(after)])) {
    const [is, was, became] = [now[field], before[field], after[field]]
    if (isSame(was, became)) continue
    if (isSame(is, became)) {
      if (field in before) back.set(field, was)
      else back.delete(field)
    } else if (isFields(is) && isFields(was) && isFields(became)) back.set(field, fieldsBack(is, was, became))
  }
  return Object.fromEntries(back)
}

/**
 * Undoes a change of several fields at once. Fields that were changed again since then stay as they are now, also in
 * nested records. A list counts as one value.
 */
export const takeBack = <R extends object>(now: R, before: R, after: R): R =>
  now === after ? before : (fieldsBack(fieldsOf(now), fieldsOf(before), fieldsOf(after)) as R)
