import { Check, X } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { runClientBatch } from './runClientBatch.ts'
import type { ServerBatchButton } from './serverBatchButtons.ts'

interface BatchButtonProps {
  batch: ServerBatchButton
  /** Where the file is taken from; empty when nobody has said. */
  folder: string
  /** Whether a look into CityVault has found it; undefined before there was one. */
  isFound: boolean | undefined
  launched?: string
}

export const BatchButton = ({ batch, folder, isFound, launched }: BatchButtonProps) => {
  const { key, label, Icon, tone } = batch
  return (
    <Button
      size="large"
      className={`justify-start ${tone}`}
      disabled={!folder}
      onClick={() => void runClientBatch({ folder, name: key, launched: launched ?? `${label} launched.` })}
    >
      <Icon aria-hidden />
      {label}
      {isFound === true && <Check role="img" aria-label="Found in CityVault" className="ml-auto text-success" />}
      {isFound === false && <X role="img" aria-label="Missing in CityVault" className="ml-auto text-danger" />}
    </Button>
  )
}
