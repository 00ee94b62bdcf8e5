import type { OwnRow, ShownRow } from '#ui/kit/form/fieldRows.ts'
import { Notice, type NoticeTone } from '#ui/kit/Notice.tsx'

/** A form row with a notice across the whole form. */
export const noticeRow = <R,>(tone: NoticeTone, say: (record: R) => string, when?: OwnRow<R>['when']): OwnRow<R> => ({
  ...(when && { when }),
  component: ({ record }) => (
    <Notice tone={tone} className="col-span-full">
      {say(record)}
    </Notice>
  ),
})

type Lines = readonly (readonly [key: string, value: string])[]

/**
 * A form row that shows the lines of a definition without a field of their own. They can't be edited, but are kept in
 * the file.
 */
export const keptLinesRow = <R,>(linesOf: (record: R) => Lines): ShownRow<R> => ({
  when: record => linesOf(record).length > 0,
  label: 'Further lines',
  wide: true,
  shows: record => (
    <code className="whitespace-pre-wrap">
      {linesOf(record)
        .map(([key, value]) => `${key} ${value}`)
        .join('\n')}
    </code>
  ),
  note: 'They came with the definition that this one began as, and are written as they stand.',
})
