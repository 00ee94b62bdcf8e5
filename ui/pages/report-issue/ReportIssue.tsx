/*
 * Shows the form for an issue report, checks it and sends it. The form is one state object that
 * starts from the kept report and is stored again after every change, so unsent text outlives the
 * page. Submitting first reveals the faults, stops if there are any, and otherwise waits for the
 * answer. Only a report that has arrived empties the form and the store.
 */
import { Bug } from 'lucide-react'
import { type SubmitEvent, useEffect, useState } from 'react'
import { ISSUE_SEVERITIES, ISSUE_SUITES, ISSUE_TYPES } from '#bridge/supportIssue.ts'
import { Checkbox } from '#ui/kit/form/Checkbox.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { showFault } from '#ui/kit/form/showFault.ts'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { EMPTY_REPORT, findFault, hasFaults, type ReportIssueForm, type TypedField } from './issueForm.ts'
import { keepReport, readKeptReport } from './keptReport.ts'
import { submitIssueReport } from './submitIssueReport.ts'

/**
 * The label is the value with its first underscore turned into a blank.
 */
const TYPE_OPTIONS = ISSUE_TYPES.map(value => ({ value, label: value.replace('_', ' ') }))

interface TypedRow {
  field: TypedField
  label: string
  placeholder: string
  note?: string
  /** The height of the box in lines. Without it, the text has only one line. */
  rows?: number
  /**
   * Leaves out the class that makes a box span all columns of the form.
   */
  isHalf?: true
}

/**
 * The boxes appear in this order. `hasFaults` checks the fields of its own table, so a field that
 * is checked there but has no row here could block sending without a visible error.
 */
const TYPED_ROWS: readonly TypedRow[] = [
  { field: 'title', label: 'Short Title', placeholder: 'e.g. Powerset export fails when secondary is empty' },
  { field: 'description', label: 'Description', placeholder: 'Describe what happened.', rows: 5 },
  {
    field: 'stepsToReproduce',
    label: 'Steps to Reproduce',
    placeholder: 'One step per line.',
    note: 'Enter one step per line.',
    rows: 4,
  },
  {
    field: 'expectedResult',
    label: 'Expected Result',
    placeholder: 'What should have happened?',
    rows: 3,
    isHalf: true,
  },
  { field: 'actualResult', label: 'Actual Result', placeholder: 'What happened instead?', rows: 3, isHalf: true },
  { field: 'contact', label: 'Contact / Discord Username (optional)', placeholder: 'e.g. nightwarden' },
]

/** Reports stay on this machine, unless the user has chosen another transport. */
export function ReportIssue() {
  // The function is passed, not called, so the store is read for the first render only.
  const [form, setForm] = useState(readKeptReport)
  // Stays false until the first attempt to send, so a fresh form shows no errors. After that, each
  // keystroke updates them, because the faults are computed while rendering.
  const [showsFaults, setShowsFaults] = useState(false)
  const [isSubmitting, setSubmitting] = useState(false)
  // Merges into the latest state, so two patches in quick succession both survive.
  const change = (patch: Partial<ReportIssueForm>) => setForm(now => ({ ...now, ...patch }))
  // Also runs after the first render. For an untouched empty form, `keepReport` then removes the
  // entry instead of writing one.
  useEffect(() => keepReport(form), [form])

  const submit = async (event: SubmitEvent<HTMLFormElement>) => {
    // Without this, the browser would submit the form itself and load a page.
    event.preventDefault()
    // Set before the check, so that the boxes show their errors when the check fails.
    setShowsFaults(true)
    if (hasFaults(form)) return showFault()

    setSubmitting(true)
    // If the answer is false, the form and the kept report stay as they are, and the user can try
    // again.
    const hasArrived = await submitIssueReport(form)
    setSubmitting(false)
    if (!hasArrived) return
    // If the user has left this page, the effect above no longer does this.
    keepReport(EMPTY_REPORT)
    // This must be the shared object and not a copy, because `keepReport` recognizes an empty
    // report by identity.
    setForm(EMPTY_REPORT)
    // Otherwise the emptied title would at once be reported as too short.
    setShowsFaults(false)
  }

  // `noValidate` turns off the browser's own checks, so that `findFault` alone decides what is
  // wrong.
  return (
    <PageContainer size="narrow">
      <Panel>
        <form noValidate className="form-grid" onSubmit={event => void submit(event)}>
          <header className="col-span-full">
            <h1 className="flex items-center gap-2 text-2xl font-semibold">
              <Bug aria-hidden className="size-6 text-accent" />
              Report an Issue
            </h1>
            <p className="mt-1 text-pretty text-muted">
              Submit a structured bug report or support ticket. No account required. Reports are saved locally unless a
              backend is configured.
            </p>
          </header>
          <Choices form={form} onChange={change} />
          {TYPED_ROWS.map(row => (
            <TypedBox
              key={row.field}
              row={row}
              value={form[row.field]}
              error={showsFaults ? findFault(form, row.field) : undefined}
              onChange={text => change({ [row.field]: text })}
            />
          ))}
          <Checkbox
            className="col-span-full"
            label="Include diagnostics / logs"
            note="Attach app version, storage mode, and recent diagnostics. Personal paths and tokens are redacted before saving."
            checked={form.includeDiagnostics}
            onChange={includeDiagnostics => change({ includeDiagnostics })}
          />
          <WorkButton working={isSubmitting} type="submit" variant="primary" size="large" className="col-span-full">
            {isSubmitting ? 'Submitting...' : 'Submit Report'}
          </WorkButton>
        </form>
      </Panel>
    </PageContainer>
  )
}

interface ChoicesProps {
  form: ReportIssueForm
  /**
   * Each select sends a patch with its one field, and the page merges it into the form.
   */
  onChange: (patch: Partial<ReportIssueForm>) => void
}

const Choices = ({ form, onChange }: ChoicesProps) => (
  <div className="col-span-full grid gap-x-6 gap-y-5 sm:grid-cols-3">
    <Field label="Issue Type">
      <Select value={form.type} options={TYPE_OPTIONS} onChange={type => onChange({ type })} />
    </Field>
    <Field label="Affected Suite">
      <Select value={form.suite} options={ISSUE_SUITES} onChange={suite => onChange({ suite })} />
    </Field>
    <Field label="Severity">
      <Select value={form.severity} options={ISSUE_SEVERITIES} onChange={severity => onChange({ severity })} />
    </Field>
  </div>
)

interface TypedBoxProps {
  row: TypedRow
  value: string
  /**
   * Undefined if the text is fine, or if nobody has tried to send the form yet.
   */
  error: string | undefined
  onChange: (text: string) => void
}

/**
 * A row with `rows` gets a growing box, and the others get an input of one line. With `rows: 5`,
 * the box is at least five line heights plus 0.875rem tall.
 */
const TypedBox = ({ row, value, error, onChange }: TypedBoxProps) => (
  <Field label={row.label} note={row.note} error={error} className={row.isHalf ? undefined : 'col-span-full'}>
    {row.rows ? (
      <Textarea
        value={value}
        placeholder={row.placeholder}
        onChange={onChange}
        // `rows` would have no effect, because the box grows with its text.
        style={{ minHeight: `calc(${row.rows}lh + 0.875rem)` }}
      />
    ) : (
      <Input value={value} placeholder={row.placeholder} onChange={onChange} />
    )}
  </Field>
)
