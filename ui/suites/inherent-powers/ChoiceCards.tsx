import type { ReactNode } from 'react'

interface ChoiceCardsProps<V extends string> {
  label: string
  value: string
  cards: readonly { value: V; content: ReactNode; isOff?: boolean }[]
  /** Also called for the card that is chosen already. */
  onChoose: (value: V) => void
}

/** One of several things, each of which takes a few lines to tell. */
export const ChoiceCards = <V extends string>({ label, value, cards, onChoose }: ChoiceCardsProps<V>) => (
  <div role="radiogroup" aria-label={label} className="tm-options" data-look="list">
    {cards.map(card => (
      <label key={card.value} className="tm-option tm-choice-card">
        <input
          type="radio"
          name={label}
          checked={card.value === value}
          disabled={card.isOff}
          onChange={() => {}}
          onClick={() => onChoose(card.value)}
        />
        {card.content}
      </label>
    ))}
  </div>
)
