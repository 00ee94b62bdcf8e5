/*
 * Turns an issue of uncertain shape into a Markdown document. Small readers first reduce each
 * field to a text or a list, with an empty one for whatever doesn't fit, and the document then
 * puts a placeholder where nothing is left. A damaged issue thus still gives a complete document
 * instead of an error.
 */
import type { SupportIssue } from './supportIssue.ts'

/** An issue as it was filed or found: any field may be missing or hold something else. */
export type IssueRecord = { readonly [Field in keyof SupportIssue]?: unknown }

/**
 * Numbers count as text, so 0 becomes '0' and isn't mistaken for a missing value. Null, objects
 * and booleans become ''.
 */
const textOf = (value: unknown): string => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')

const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : [])

/**
 * Looks only at the record's own entries, so an inherited name such as `constructor` isn't found.
 */
function fieldOf(record: unknown, name: string): unknown {
  if (typeof record !== 'object' || record === null) return undefined
  return Object.entries(record).find(([key]) => key === name)?.[1]
}

/**
 * `$&` stands for the matched character, so `a_b` becomes `a\_b` and shows as typed.
 */
export const escapeMarkdown = (text: string): string => text.replaceAll(/[*_`[\]<>]/g, String.raw`\$&`)

const bullets = (items: readonly unknown[], whenEmpty: string) =>
  items.length === 0 ? whenEmpty : items.map(item => `- ${escapeMarkdown(textOf(item))}`).join('\n')

export const markdownBulletList = (items: readonly unknown[] | undefined): string =>
  bullets(items ?? [], '_None provided._')

/**
 * A size of 2048 gives `- name (2048 bytes)`. A missing or zero size leaves the brackets out.
 */
function attachmentLine(attachment: unknown): string {
  const size = textOf(fieldOf(attachment, 'sizeBytes'))
  const name = escapeMarkdown(textOf(fieldOf(attachment, 'fileName')))
  return size && size !== '0' ? `- ${name} (${size} bytes)` : `- ${name}`
}

/**
 * The empty strings become blank lines once joined, which set the heading apart from its content
 * and the next section.
 */
const section = (title: string, content: string) => [`## ${title}`, '', content, '']

/** The Markdown of an issue, as the inbox keeps it and as a plain browser downloads it. */
export function issueToMarkdown(issue: IssueRecord): string {
  const reporter = (field: string) => textOf(fieldOf(issue.reporter, field)) || '_Not provided_'
  const environment = (field: string) => textOf(fieldOf(issue.environment, field))
  const attachments = listOf(issue.attachments)
  const duplicateOf = textOf(issue.duplicateOf)
  const fixedIn = textOf(issue.releaseVersionFixed)

  // The two spaces at the end of a line force a line break in Markdown; without them the fields
  // would run together in one paragraph. An empty `duplicateOf` or `fixedIn` stays in the list as
  // '' and leaves a blank line.
  return [
    `# ${escapeMarkdown(textOf(issue.title))}`,
    '',
    `**ID:** ${textOf(issue.id)}  `,
    `**Source:** ${textOf(issue.source)}  `,
    `**Created:** ${textOf(issue.createdAt)}  `,
    `**Status:** ${textOf(issue.status)}  `,
    `**Severity:** ${textOf(issue.severity)}  `,
    `**Type:** ${textOf(issue.type)}  `,
    `**Suite:** ${textOf(issue.suite)}  `,
    `**App Version:** ${textOf(issue.appVersion)}`,
    '',
    '## Reporter',
    '',
    `- **Display Name:** ${reporter('displayName')}`,
    `- **Discord:** ${reporter('discordUserId')}`,
    `- **Contact:** ${reporter('contact')}`,
    '',
    ...section('Description', textOf(issue.description) || '_No description._'),
    ...section('Steps to Reproduce', markdownBulletList(listOf(issue.stepsToReproduce))),
    ...section('Expected Result', textOf(issue.expectedResult) || '_Not provided._'),
    ...section('Actual Result', textOf(issue.actualResult) || '_Not provided._'),
    '## Environment',
    '',
    `- **OS:** ${environment('os') || '_Unknown_'}`,
    `- **Install Type:** ${environment('installType') || 'unknown'}`,
    `- **Deployment Provider:** ${environment('deploymentProvider') || 'unknown'}`,
    `- **Logs Included:** ${issue.logsIncluded ? 'Yes' : 'No'}`,
    '',
    ...section('Attachments', attachments.map(attachmentLine).join('\n') || '_None._'),
    ...section('Developer Notes', textOf(issue.developerNotes) || '_None._'),
    ...section('AI Suggested Fix', textOf(issue.aiSuggestedFix) || '_None._'),
    ...section('Tags', bullets(listOf(issue.tags), '_None._')),
    duplicateOf && `**Duplicate of:** ${duplicateOf}`,
    fixedIn && `**Fixed in:** ${fixedIn}`,
    '',
  ].join('\n')
}
