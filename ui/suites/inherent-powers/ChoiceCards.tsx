import { TriangleAlert } from 'lucide-react'
import { Fragment, type ReactNode } from 'react'

interface ChoiceCardsProps<V extends string> {
  label: string
  value: string
  /** The options. `more` is shown right below the chosen card. */
  cards: readonly { value: V; content: ReactNode; isOff?: boolean; more?: ReactNode }[]
  /** Also called for the card that is already chosen. */
  onChoose: (value: V) => void
  /** Why the current choice is not valid. */
  fault?: string | undefined
}

/** A choice between options that need a few lines of explanation each. */
export const ChoiceCards = <V extends string>({ label, value, cards, onChoose, fault }: ChoiceCardsProps<V>) => (
  <div role="radiogroup" aria-label={label} className="tm-options" data-look="list">
    {fault && (
      <p className="tm-field-error" data-tone="error">
        <TriangleAlert aria-hidden />
        {fault}
      </p>
    )}
    {cards.map(card => (
      <Fragment key={card.value}>
        <label className="tm-option tm-choice-card">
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
        {card.value === value && card.more && <div className="mb-3 px-4 py-2">{card.more}</div>}
      </Fragment>
    ))}
  </div>
)
