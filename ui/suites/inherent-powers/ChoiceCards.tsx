import { TriangleAlert } from 'lucide-react'
import { Fragment, type ReactNode } from 'react'

interface ChoiceCardsProps<V extends string> {
  label: string
  value: string
  /** What has to be said of the chosen one stands right below it. */
  cards: readonly { value: V; content: ReactNode; isOff?: boolean; more?: ReactNode }[]
  /** Also called for the card that is chosen already. */
  onChoose: (value: V) => void
  /** Why nothing that is chosen will do. */
  fault?: string | undefined
}

/** One of several things, each of which takes a few lines to tell. */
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
