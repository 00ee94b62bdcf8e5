import { TriangleAlert } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { classes } from '../classes.ts'
import { FieldContext } from './fieldControl.ts'

interface FieldProps {
  label: string
  /** Stands beside the label: a help or suggestion button. */
  help?: ReactNode
  /** A word after the label that sets the field apart, such as "note" or "locked". */
  mark?: { text: string; title: string } | undefined
  /** A line under the control; an error takes its place. */
  note?: ReactNode
  error?: string | undefined
  /** Shown like an error, but doesn't prevent saving. */
  warning?: string | undefined
  className?: string
  /** One control of the kit, or one that spreads `useFieldControl()`. */
  children: ReactNode
}

export function Field({ label, help, mark, note, error, warning, className, children }: FieldProps) {
  const id = useId()
  const noteId = `${id}note`
  const control = {
    id,
    ...((error || warning || note) && { 'aria-describedby': noteId }),
    ...(error && { 'aria-invalid': true as const }),
  }

  return (
    <div className={classes('tm-field', className)}>
      <div className="tm-field-head">
        <label htmlFor={id}>{label}</label>
        {mark && (
          <small className="tm-mark" title={mark.title}>
            {mark.text}
          </small>
        )}
        {help}
      </div>
      <FieldContext value={control}>{children}</FieldContext>
      {error || warning ? (
        <p id={noteId} className="tm-field-error" data-tone={error ? 'error' : 'warning'}>
          <TriangleAlert aria-hidden />
          {error || warning}
        </p>
      ) : (
        note && (
          <p id={noteId} className="tm-field-note">
            {note}
          </p>
        )
      )}
    </div>
  )
}
