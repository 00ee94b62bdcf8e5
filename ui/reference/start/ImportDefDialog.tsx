import { FileInput } from 'lucide-react'
import { lazy } from 'react'
import type { ButtonLook } from '#ui/kit/Button.tsx'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { DialogButton } from './DialogButton.tsx'

/** The readers of all kinds of files come with it. */
const ImportFile = lazy(async () => ({ default: (await import('./ImportFile.tsx')).ImportFile }))

interface ImportDefDialogProps extends Pick<ButtonLook, 'size'> {
  type: ExampleKey
  triggerLabel?: string
  triggerClassName?: string
}

/** A button that takes an existing definition file into the program. */
export const ImportDefDialog = ({
  type,
  triggerLabel = 'Import from DEF',
  triggerClassName,
  size,
}: ImportDefDialogProps) => (
  <DialogButton
    size={size}
    className={triggerClassName}
    label={
      <>
        <FileInput aria-hidden />
        {triggerLabel}
      </>
    }
    dialog={state => <ImportFile type={type} {...state} />}
  />
)
