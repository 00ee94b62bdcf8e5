import { type ReactNode, useId } from 'react'
import { classes } from '../classes.ts'
import { FieldContext } from './fieldControl.ts'

interface FieldProps {
  label: string
  /** Stands beside the label: a help or suggestion button. */
  help?: ReactNode
  /** A line under the control; an error takes its place. */
  note?: ReactNode
  error?: string | undefined
  className?: string
  /** One control of the kit, or one that spreads `useFieldControl()`. */
  children: ReactNode
}

export function Field({ label, help, note, error, className, children }: FieldProps) {
  const id = useId()
  const noteId = `${id}note`
  const control = {
    id,
    ...((error || note) && { 'aria-describedby': noteId }),
    ...(error && { 'aria-invalid': true as const }),
  }

  return (
    <div className={classes('tm-field', className)}>
      <div className="tm-field-head">
        <label htmlFor={id}>{label}</label>
        {help}
      </div>
      <FieldContext value={control}>{children}</FieldContext>
      {error ? (
        <p id={noteId} className="tm-field-error">
          ⚠ {error}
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
