import { lazy, Suspense, useState } from 'react'
import type { DialogProps } from './DialogWindow.tsx'

const DialogWindow = lazy(async () => ({ default: (await import('./DialogWindow.tsx')).DialogWindow }))

/** A window over the page. Its code is loaded when the first one opens, so that pages start faster. */
export function Dialog(props: DialogProps) {
  const [wasOpened, setWasOpened] = useState(props.open)
  if (props.open && !wasOpened) setWasOpened(true)
  return (
    wasOpened && (
      <Suspense>
        <DialogWindow {...props} />
      </Suspense>
    )
  )
}
