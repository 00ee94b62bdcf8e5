/*
 * Gives forms a text field for postfix expressions, with a validator behind it and a row of word
 * buttons below. `expression` wraps the field as a form row: it reads one named field of the
 * record and writes the new text back to it. A word button adds its token at the end of the text,
 * not at the cursor, with a space before it where needed and one after it: `kRage` and then `dup`
 * gives `kRage dup `.
 */
import { validateDefExpression } from '#ui/export/checks/inherent-powers/validateDefExpression.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import type { OwnRow } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'

/** The words of the expression language, each with its meaning. */
const REQUIRES_GRAMMAR_TOKENS: readonly { token: string; label?: string; help: string }[] = [
  { token: '@Class_', help: 'Archetype class reference: @Class_Brute' },
  { token: 'ownPowerNum?', help: 'How many copies of a power the source owns (stack counts).' },
  { token: 'EventCount', help: 'Combat event counter: <Event> target.EventCount>' },
  { token: 'source>', help: 'Read an attrib from the source: kRage source>' },
  { token: 'target>', help: 'Read an attrib from the target.' },
  { token: 'source.', help: 'Source member access: source.ownPowerNum?' },
  { token: 'target.', help: 'Target member access: target.EventCount>' },
  { token: 'minmax', help: 'Clamp: <value> <lo> <hi> minmax' },
  { token: 'dup', help: 'Duplicate top of stack.' },
  { token: 'eq', help: 'Equality comparison.' },
  { token: 'pow', help: 'Exponent: <base> <exp> pow' },
  { token: '&&', help: 'Logical AND.' },
  { token: '||', help: 'Logical OR.' },
  { token: '$archetype', help: 'Class gate lead: $archetype @Class_Brute ==' },
  { token: 'accesslevel char> 0 >=', label: 'accesslevel…', help: 'Universal grant gate (Sprint/Rest style).' },
]

interface RequiresExpressionInputProps {
  label: string
  value: string
  onChange: (expression: string) => void
  placeholder?: string | undefined
  help?: string | undefined
}

/** A field for a game expression, which is checked while the user types. A click on a word inserts it. */
function RequiresExpressionInput({ label, value, onChange, placeholder, help }: RequiresExpressionInputProps) {
  // Blank text is not validated, so an empty field shows no fault. Errors and warnings go to
  // separate slots of the field, and a warning takes the place of the help text while it lasts.
  const { errors, warnings } = splitIssuesBySeverity(value.trim() ? validateDefExpression(value, label) : [])
  // Joins all messages into one line. An empty list gives an empty string, which is turned into
  // `undefined` for the error slot.
  const say = (issues: typeof errors) => issues.map(({ message }) => message).join(' ')
  return (
    <div className="col-span-full grid gap-1.5">
      <Field
        label={label}
        error={say(errors) || undefined}
        note={warnings.length > 0 ? <span className="text-warning">{say(warnings)}</span> : help}
      >
        <Input className="font-mono" placeholder={placeholder} value={value} onChange={onChange} />
      </Field>
      <div role="group" aria-label={`Words for ${label}`} className="tm-words">
        {REQUIRES_GRAMMAR_TOKENS.map(({ token, label: word = token, help: title }) => (
          <button
            key={token}
            type="button"
            title={title}
            onClick={() => onChange(`${value}${value && !value.endsWith(' ') ? ' ' : ''}${token} `)}
          >
            {word}
          </button>
        ))}
      </div>
    </div>
  )
}

/**
 * The names of those fields of `R` whose values are strings, leaving aside null and undefined. For
 * `{ requires?: string; scale: number }` it is `'requires'`. The `-?` keeps `undefined` out of the
 * result for optional fields.
 */
type ExpressionOf<R> = { [F in keyof R]-?: NonNullable<R[F]> extends string ? F : never }[keyof R] & string

/** Makes a form row for a field that holds an expression. */
export const expression = <R extends object>(
  field: ExpressionOf<R>,
  words: Pick<RequiresExpressionInputProps, 'label' | 'placeholder' | 'help'>,
): OwnRow<R> => ({
  // Each call of `expression` makes a new component, and React remounts an element whose component
  // type has changed. Call it once, outside rendering, or the input may lose its focus. The change
  // is a function of the latest record, so the other fields keep their values.
  component: ({ record, onChange }) => (
    <RequiresExpressionInput
      {...words}
      value={textOf(fieldsOf(record)[field])}
      onChange={text => onChange(now => ({ ...now, [field]: text }))}
    />
  ),
})
