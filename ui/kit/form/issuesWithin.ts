import type { Finding } from '#ui/records/finding.ts'

/** Always the same array, so that a part of the form without findings doesn't render again when others change. */
const NONE: readonly Finding[] = []

/** Returns the findings for fields whose path begins with `path`, with the rest of the path as their field. */
export function issuesWithin(issues: readonly Finding[], path: string): readonly Finding[] {
  const inside = issues.filter(({ field }) => field?.startsWith(path))
  return inside.length > 0 ? inside.map(issue => ({ ...issue, field: issue.field?.slice(path.length) ?? '' })) : NONE
}
