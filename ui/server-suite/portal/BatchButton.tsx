/*
 * Draws the button for one batch file and launches that file from the given folder on a click. The
 * mark for found or missing only informs: the button is disabled just for an empty folder, so a
 * file marked as missing can still be tried.
 */
import { useMutation } from '@tanstack/react-query'
import { Check, X } from 'lucide-react'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { runClientBatch } from './runClientBatch.ts'
import type { ServerBatchButton } from './serverBatchButtons.ts'

interface BatchButtonProps {
  batch: ServerBatchButton
  /** The folder with the batch file; empty while none is known. */
  folder: string
  /** Whether the file was found in CityVault; undefined before the first check. */
  isFound: boolean | undefined
  /**
   * The message after a successful launch. Left out, it is built from the label: "Client" gives
   * "Client launched."
   */
  launched?: string
}

export const BatchButton = ({ batch, folder, isFound, launched }: BatchButtonProps) => {
  const { key, label, Icon, tone } = batch
  const { mutate, isPending } = useMutation({
    mutationFn: () => runClientBatch({ folder, name: key, launched: launched ?? `${label} launched.` }),
  })
  return (
    <WorkButton
      icon={Icon}
      working={isPending}
      size="large"
      className={`justify-start ${tone}`}
      disabled={!folder}
      onClick={() => mutate()}
    >
      {label}
      {isFound === true && <Check role="img" aria-label="Found in CityVault" className="ml-auto text-success" />}
      {isFound === false && <X role="img" aria-label="Missing in CityVault" className="ml-auto text-danger" />}
    </WorkButton>
  )
}
