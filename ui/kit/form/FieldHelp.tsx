import { CircleQuestionMark } from 'lucide-react'
import { useState } from 'react'
import { Tooltip } from '../dialogs/Tooltip.tsx'

interface FieldHelpProps {
  content: string
  examples?: readonly string[]
  /** A heading over the explanation. */
  label?: string
  tabIndex?: number
}

/** The help button beside a field's label. */
export function FieldHelp({ content, examples = [], label, tabIndex }: FieldHelpProps) {
  const [isOpen, setOpen] = useState(false)
  return (
    <Tooltip
      open={isOpen}
      onOpenChange={setOpen}
      className="tm-help"
      content={
        <>
          {label && <p className="tm-help-label">{label}</p>}
          <p>{content}</p>
          {examples.length > 0 && (
            <div className="tm-help-examples">
              <p>Examples:</p>
              {examples.map(example => (
                <p key={example}>
                  → <code>{example}</code>
                </p>
              ))}
            </div>
          )}
        </>
      }
    >
      <button
        type="button"
        className="tm-field-button"
        aria-label="Explain this field"
        // The system's own tooltip would lie over the explanation.
        title={isOpen ? undefined : 'Explain this field'}
        tabIndex={tabIndex}
        // The pointer has opened the tooltip already, and a click would close it again.
        onClick={event => {
          event.preventDefault()
          setOpen(true)
        }}
      >
        <CircleQuestionMark aria-hidden />
      </button>
    </Tooltip>
  )
}
