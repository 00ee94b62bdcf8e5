/*
 * Defines the content of the report form, the limits of its text fields, and the step from a
 * filled form to an issue. The table of limits drives the checks: the names of the text fields,
 * the fault of one field and the test of the whole form all derive from it. `issueOf` checks
 * nothing, so faults have to be looked for before it is called.
 */
import type { IssueAttachment, SupportIssue } from '#bridge/supportIssue.ts'
import { APP_VERSION } from '#ui/kit/appIdentity.ts'
import { isDeveloperBuild } from '#ui/kit/buildFlavor.ts'
import { cleanText, describeOs, splitSteps } from './issueText.ts'

export interface ReportIssueForm extends Pick<SupportIssue, 'type' | 'suite' | 'severity'> {
  title: string
  description: string
  stepsToReproduce: string
  expectedResult: string
  actualResult: string
  contact: string
  includeDiagnostics: boolean
}

/**
 * Also serves as a marker: `keepReport` compares with this very object. Reset a form with it and
 * never change it in place.
 */
export const EMPTY_REPORT: ReportIssueForm = {
  type: 'bug',
  suite: 'General',
  severity: 'unknown',
  title: '',
  description: '',
  stepsToReproduce: '',
  expectedResult: '',
  actualResult: '',
  contact: '',
  includeDiagnostics: false,
}

/** The text fields in the order of the form, with the least and the most characters that each may have. */
const LENGTHS = {
  title: { least: 3, most: 200, tooShort: 'Title must be at least 3 characters.' },
  description: { least: 10, most: 5000, tooShort: 'Description must be at least 10 characters.' },
  stepsToReproduce: { most: 2000 },
  expectedResult: { most: 2000 },
  actualResult: { most: 2000 },
  contact: { most: 200 },
} as const satisfies Partial<
  Record<keyof ReportIssueForm, { most: number } | { least: number; most: number; tooShort: string }>
>

/**
 * Derived from the table, so a new entry there also needs a box in the form.
 */
export type TypedField = keyof typeof LENGTHS

/** Returns what is wrong with a text field, or undefined. Blanks count as characters. */
export function findFault(form: ReportIssueForm, field: TypedField): string | undefined {
  // Counts UTF-16 units, so most emoji count as two or more.
  const { length } = form[field]
  const limits = LENGTHS[field]
  // Only the title and the description have a least length. A title of 2 characters fails, and one
  // of 3 passes.
  if ('least' in limits && length < limits.least) return limits.tooShort
  // The limit itself is allowed: 200 characters pass for a title, and 201 give "At most 200
  // characters; this has 201."
  return length > limits.most ? `At most ${limits.most} characters; this has ${length}.` : undefined
}

/**
 * `Object.keys` returns plain strings, and this check gives them back their type without a cast.
 */
const isTypedField = (name: string): name is TypedField => Object.hasOwn(LENGTHS, name)

export const hasFaults = (form: ReportIssueForm) =>
  Object.keys(LENGTHS).some(field => isTypedField(field) && findFault(form, field) !== undefined)

/** Makes an issue from the form. The host gives it an id later. */
export const issueOf = (form: ReportIssueForm, attachments: readonly IssueAttachment[]): SupportIssue => ({
  id: '',
  source: 'app',
  createdAt: new Date().toISOString(),
  appVersion: APP_VERSION,
  reporter: { displayName: '', contact: cleanText(form.contact) },
  type: form.type,
  severity: form.severity,
  suite: form.suite,
  title: cleanText(form.title),
  description: cleanText(form.description),
  stepsToReproduce: splitSteps(form.stepsToReproduce),
  expectedResult: cleanText(form.expectedResult),
  actualResult: cleanText(form.actualResult),
  environment: {
    os: describeOs(),
    installType: isDeveloperBuild() ? 'developer' : 'public',
    deploymentProvider: 'unknown',
  },
  attachments,
  logsIncluded: form.includeDiagnostics,
  status: 'incoming',
  tags: [],
  duplicateOf: null,
  developerNotes: '',
  aiSuggestedFix: '',
  releaseVersionFixed: null,
})
