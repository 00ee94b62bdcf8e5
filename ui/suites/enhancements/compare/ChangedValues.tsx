import { textOf } from '#ui/records/looseValue.ts'
import type { FieldComparison } from './compareSets.ts'

const textOfValue = (value: unknown, type: FieldComparison['type']): string => {
  if (value === undefined || value === null || value === '') return '—'
  return type === 'scalar' ? textOf(value) : JSON.stringify(value, null, 2)
}

interface SideProps {
  title: string
  text: string
  other: string
  tone: string
}

/** One side of a change. Lines that the other side doesn't have are highlighted. */
function Side({ title, text, other, tone }: SideProps) {
  const known = new Set(other.split('\n'))
  return (
    <div className={`min-w-0 rounded-lg p-2 ${tone}`}>
      <h4 className="text-xs text-muted">{title}</h4>
      <pre className="max-h-64 overflow-auto text-xs" tabIndex={0}>
        {text.split('\n').map((line, index) => (
          <span key={index} className={known.has(line) ? 'text-muted' : 'font-semibold'}>
            {line}
            {'\n'}
          </span>
        ))}
      </pre>
    </div>
  )
}

/** Shows a field of the stock set beside the same field of the user's set. */
export function ChangedValues({ type, reference, current }: FieldComparison) {
  const [before, now] = [textOfValue(reference, type), textOfValue(current, type)]
  return (
    <div className="grid gap-2 sm:grid-cols-2">
      <Side title="Reference" text={before} other={now} tone="bg-danger/10" />
      <Side title="Current" text={now} other={before} tone="bg-success/10" />
    </div>
  )
}
