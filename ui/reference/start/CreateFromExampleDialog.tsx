import { BookOpen } from 'lucide-react'
import { lazy, useState } from 'react'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { loadStarterExamples } from '../library/starterExamples.ts'
import { DialogButton } from './DialogButton.tsx'

/**
 * Loaded when the dialog first opens, because it needs the readers for all kinds of files and the examples' whole
 * texts.
 */
const StartOptions = lazy(async () => {
  const [{ StartOptions }] = await Promise.all([import('./StartOptions.tsx'), loadStarterExamples()])
  return { default: StartOptions }
})

interface CreateFromExampleDialogProps {
  type: ExampleKey
  triggerLabel?: string
  triggerClassName?: string
  /** The route of a blank editor. */
  createPath?: string
  showScratchOption?: boolean
}

/** A button for a dialog with every way to start a draft. The draft is stored and opened in its editor. */
export const CreateFromExampleDialog = (props: CreateFromExampleDialogProps) => (
  <StartButton key={props.type} {...props} />
)

function StartButton({
  type,
  triggerLabel = 'Create from Example',
  triggerClassName,
  createPath = '',
  showScratchOption = true,
}: CreateFromExampleDialogProps) {
  const [playersOnly, setPlayersOnly] = useState(true)
  return (
    <DialogButton
      className={triggerClassName}
      label={
        <>
          <BookOpen aria-hidden />
          {triggerLabel}
        </>
      }
      dialog={state => (
        <StartOptions
          type={type}
          scratchPath={showScratchOption ? createPath : ''}
          playersOnly={playersOnly}
          onPlayersOnly={setPlayersOnly}
          {...state}
        />
      )}
    />
  )
}
