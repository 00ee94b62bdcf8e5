/*
 * Shows a button for each letter from A to Z and each digit from 0 to 9, marks the one equal to
 * `value`, and reports the clicked character.
 */
import { useArrowKeys } from '#ui/kit/useArrowKeys.ts'

const EMBLEM_LETTERS = Array.from('ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789')

export const LetterPicker = ({ value, onChange }: { value: string; onChange: (letter: string) => void }) => (
  <div className="tm-icon-letters" {...useArrowKeys<HTMLDivElement>()}>
    {EMBLEM_LETTERS.map(letter => (
      <button
        key={letter}
        type="button"
        aria-label={`Letter ${letter}`}
        aria-pressed={letter === value}
        onClick={() => onChange(letter)}
      >
        {letter}
      </button>
    ))}
  </div>
)
