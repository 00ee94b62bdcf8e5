/*
 * Draws a value of unknown shape as nested `details` elements by calling itself for each entry of
 * an object, until it reaches primitives or null. Closed branches are rendered too, so the value
 * must not contain cycles.
 */
import { textOf } from '#ui/records/looseValue.ts'
import { Badges } from '../Badges.tsx'

interface JsonTreeNodeProps {
  label: string
  value: unknown
  depth?: number
}

/** Shows any value as a tree. The first two levels start open. */
export function JsonTreeNode({ label, value, depth = 0 }: JsonTreeNodeProps) {
  // `typeof null` is "object", so null needs its own test to end up as a plain line.
  if (typeof value !== 'object' || value === null) {
    return (
      <div className="pl-3 wrap-anywhere">
        <span className="text-muted">{label}: </span>
        {value == null ? 'null' : textOf(value)}
      </div>
    )
  }
  // Works for arrays too, whose indexes become the labels: an array of two items shows "[2]" with
  // the children 0 and 1.
  const entries = Object.entries(value)
  const count = Array.isArray(value) ? `[${entries.length}]` : `{${entries.length}}`
  // Looks at the keys of this level only; a match deeper down marks its own parent.
  const hasUnknown = entries.some(([key]) => key.toLowerCase().includes('unknown'))
  return (
    <details open={depth < 2} className="pl-3">
      <summary className="cursor-pointer">
        {label} <span className="text-muted">{count}</span> <Badges of={[hasUnknown && { text: 'unknown' }]} />
      </summary>
      {entries.map(([key, item]) => (
        <JsonTreeNode key={key} label={key} value={item} depth={depth + 1} />
      ))}
    </details>
  )
}
