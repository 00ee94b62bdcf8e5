import type { Finding } from '#ui/records/finding.ts'

/** Always the same one, so that what has no faults is not drawn again because of others. */
const NONE: readonly Finding[] = []

/** What is said of fields whose path begins so, with the rest of the path as their name. */
export function issuesWithin(issues: readonly Finding[], path: string): readonly Finding[] {
  const inside = issues.filter(({ field }) => field?.startsWith(path))
  return inside.length > 0 ? inside.map(issue => ({ ...issue, field: issue.field?.slice(path.length) ?? '' })) : NONE
}
