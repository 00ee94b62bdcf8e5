import { FileInput } from 'lucide-react'
import { lazy } from 'react'
import type { ButtonLook } from '#ui/kit/Button.tsx'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { DialogButton } from './DialogButton.tsx'

/** Loaded when the dialog first opens, because it needs the readers for all kinds of files. */
const ImportFile = lazy(async () => ({ default: (await import('./ImportFile.tsx')).ImportFile }))

interface ImportDefDialogProps extends Pick<ButtonLook, 'size'> {
  type: ExampleKey
  triggerLabel?: string
  triggerClassName?: string
}

/** A button that imports an existing definition file. */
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
