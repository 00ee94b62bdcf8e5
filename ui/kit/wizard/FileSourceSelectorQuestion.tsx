import { Button } from '../Button.tsx'
import { Input } from '../form/Input.tsx'

interface FileSourceProps {
  value: string
  placeholder: string | undefined
  onBrowse: (() => Promise<string | undefined>) | undefined
  onChange: (path: string) => void
}

/** A path, typed or picked. */
export function FileSourceSelectorQuestion({ value, placeholder, onBrowse, onChange }: FileSourceProps) {
  const browse = async () => {
    // A picker that fails has picked nothing, as one that was cancelled.
    const path = await onBrowse?.().catch(() => undefined)
    if (path) onChange(path)
  }
  return (
    <div className="grid gap-2">
      <div className="flex gap-2">
        <Input value={value} placeholder={placeholder ?? 'Select or enter a source file path'} onChange={onChange} />
        <Button disabled={!onBrowse} onClick={() => void browse()}>
          Browse
        </Button>
      </div>
      {!onBrowse && <p className="text-sm text-muted">File browsing is only available in the desktop app.</p>}
    </div>
  )
}
