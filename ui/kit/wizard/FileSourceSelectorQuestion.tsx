import { Button } from '../Button.tsx'
import { Input } from '../form/Input.tsx'

interface FileSourceProps {
  value: string
  placeholder: string | undefined
  onBrowse: (() => Promise<string | undefined>) | undefined
  onChange: (path: string) => void
}

/** Asks for a path, which can be typed or picked. */
export function FileSourceSelectorQuestion({ value, placeholder, onBrowse, onChange }: FileSourceProps) {
  const browse = async () => {
    // A file picker that fails is treated like a cancelled one.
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
