/*
 * Edits a list of words that the parent holds: what is shown comes from `value`, and a removal
 * hands a new array to `onChange`. A short closed list becomes a group of toggle buttons. A longer
 * list, or one that takes words of its own, becomes removable words above a box for typing, whose
 * text comes from `useTypedWord`.
 */
import { X } from 'lucide-react'
import { useFieldControl } from './fieldControl.ts'
import { PickInput } from './PickInput.tsx'
import { labelledOptions, type SelectOption } from './Select.tsx'
import { useTypedWord } from './useTypedWord.ts'

interface TokensInputProps {
  value: readonly string[]
  options: readonly SelectOption<string>[]
  onChange: (value: string[]) => void
  most?: number | undefined
  takesAny?: boolean | undefined
  placeholder?: string | undefined
}

/** Up to this many options are all shown, as buttons to switch on and off. */
const FEW = 12

/** Picks several words from a list of options. Chosen words that are not among the options are kept. */
export function TokensInput({ value, options, onChange, most = Infinity, takesAny, placeholder }: TokensInputProps) {
  const { words, typed, type, add } = useTypedWord(value, onChange, takesAny === true)
  const { id, ...field } = useFieldControl()
  const known = labelledOptions(options)
  const labelOf = (token: string) => known.find(option => option.value === token)?.label ?? token
  // With `most` at 3 and three words chosen, unpicked toggles are disabled and the typing box is
  // gone, but chosen words can still be removed to make room.
  const isFull = words.length >= most

  // Compares by text, so a word that is in the list twice goes entirely.
  const remove = (token: string) => onChange(value.filter(other => other !== token))

  if (known.length <= FEW && !takesAny) {
    // Chosen words without an option get buttons after the known ones, or nobody could see or
    // remove them. Once switched off, such a word loses its button.
    const unknown = value.filter(token => !known.some(option => option.value === token))
    return (
      <div role="group" className="tm-tokens" id={id} {...field}>
        {[...known.map(option => option.value), ...unknown].map(token => {
          // Where `most` is set, a picked button also shows its place in `value`, not among the
          // options: with ['b', 'a'], b shows 1.
          const isPicked = value.includes(token)
          return (
            <button
              key={token}
              type="button"
              aria-pressed={isPicked}
              disabled={!isPicked && isFull}
              onClick={() => (isPicked ? remove(token) : add(token))}
            >
              {isPicked && most < Infinity && <b>{value.indexOf(token) + 1}</b>}
              {labelOf(token)}
            </button>
          )
        })}
      </div>
    )
  }

  return (
    <div className="grid gap-2">
      {words.length > 0 && (
        <ul className="tm-tokens">
          {words.map(token => (
            <li key={token}>
              <button
                type="button"
                aria-pressed="true"
                aria-label={`Remove ${labelOf(token)}`}
                onClick={() => remove(token)}
              >
                {labelOf(token)}
                <X aria-hidden />
              </button>
            </li>
          ))}
        </ul>
      )}
      {!isFull && (
        <div
          // The list of options handles Enter first.
          onKeyDown={event => {
            // An Enter that the options list has handled arrives with its default prevented;
            // adding here as well would take the typed text on top of the picked option.
            if (event.key !== 'Enter' || event.defaultPrevented || !typed.trim()) return
            // Keeps Enter from submitting a form around the box.
            event.preventDefault()
            add(typed)
          }}
        >
          <PickInput
            value={typed}
            options={known.filter(option => !words.includes(option.value))}
            takesAny={takesAny}
            placeholder={placeholder ?? 'Type to add...'}
            onChange={type}
            onPick={add}
          />
        </div>
      )}
    </div>
  )
}
