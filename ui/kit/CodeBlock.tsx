import type { ReactNode } from 'react'
import { classes } from './classes.ts'
import { CopyButton } from './CopyButton.tsx'

interface CodeBlockProps {
  /** The file or block that the text is. */
  title: string
  text: string
  /** Buttons beside "Copy". */
  actions?: ReactNode
  /** What stands there while there is no text. */
  empty?: string
  className?: string
}

/** The definition text that a form makes, live, in a fixed-width font. */
export function CodeBlock({ title, text, actions, empty = 'Nothing to show yet.', className }: CodeBlockProps) {
  return (
    <section className={classes('tm-code', className)} aria-label={title}>
      <div className="tm-code-head">
        <span title={title}>{title}</span>
        {actions}
        <CopyButton text={text} />
      </div>
      {/* Takes the focus so that it can be scrolled by keyboard. */}
      <pre tabIndex={0}>{text ? <code>{text}</code> : <span className="text-muted">{empty}</span>}</pre>
    </section>
  )
}
