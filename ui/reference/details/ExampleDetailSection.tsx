/*
 * Renders labelled facts as a description list, with or without a heading above it. Cards with a
 * blank value are dropped before the rest are turned into text, so a 0 or a false still appears,
 * as "0" or "No".
 */
import { CopyButton } from '#ui/kit/CopyButton.tsx'
import { formatFieldValue, hasValue } from './shownValues.ts'
import type { SummaryCard } from './suiteSummary.ts'

interface ExampleDetailSectionProps {
  title: string
  cards: readonly SummaryCard[]
}

/** Facts under a heading, in two columns if there is room. Facts without a value are left out. */
export const ExampleDetailSection = ({ title, cards }: ExampleDetailSectionProps) => (
  <section className="grid gap-2">
    <h3 className="font-semibold">{title}</h3>
    <ExampleDetailFields cards={cards} />
  </section>
)

/**
 * The label is also the React key, so two cards in one list must not share a label.
 */
export const ExampleDetailFields = ({ cards }: { cards: readonly SummaryCard[] }) => (
  <dl className="grid gap-2 sm:grid-cols-2">
    {cards
      .filter(({ value }) => hasValue(value))
      .map(({ label, value, isCode }) => (
        <ExampleDetailField key={label} label={label} text={formatFieldValue(value)} isCode={isCode} />
      ))}
  </dl>
)

interface ExampleDetailFieldProps {
  label: string
  text: string
  isCode: boolean | undefined
}

/**
 * A last field with an odd position spans both columns: of five fields, the fifth fills its row.
 * Code may break at any character, so that a long path can't widen the column.
 */
const ExampleDetailField = ({ label, text, isCode }: ExampleDetailFieldProps) => (
  <div className="grid min-w-0 content-start gap-0.5 rounded-lg last:odd:col-span-full border border-line bg-surface px-3 py-2">
    <dt className="flex min-h-7 items-center justify-between gap-2 text-sm text-muted">
      {label}
      {isCode && <CopyButton text={text} />}
    </dt>
    <dd title={text} className={isCode ? 'font-mono text-sm break-all' : 'wrap-anywhere'}>
      {text}
    </dd>
  </div>
)
