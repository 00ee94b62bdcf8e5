/*
 * Shows one stored source and passes what the user does with it to the parent, which owns the
 * list. Only the path test runs here: it checks the path, shows a toast and hands the result to
 * `onTested`, so that the parent can store it. The status and message in the row come from the
 * stored source, not from the test itself.
 */
import { Pencil, RefreshCw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import type { AssetSource, SourceValidation } from './assetSource.ts'
import { AssetSourceStatusBadge } from './AssetSourceStatusBadge.tsx'
import { getAssetSourceTypeInfo } from './assetSourceTypes.ts'
import { validateAssetSource } from './validateAssetSource.ts'

interface AssetSourceRowProps {
  source: AssetSource
  onEdit: () => void
  onRemove: () => void
  onEnable: (enabled: boolean) => void
  onTested: (validation: SourceValidation) => void
}

/** Tests a source's path and says how it went. */
async function testPath(source: AssetSource): Promise<SourceValidation> {
  // A failed check becomes a result with the status "error" instead of a rejection, so the row can
  // store it and leave its testing state.
  try {
    const validation = await validateAssetSource(source)
    const { status, statusMessage } = validation
    // Any other status shows as an error, even the "unknown" that a test outside the desktop app
    // gives.
    if (status === 'available') toast.success(`${source.label} is available.`)
    else toast.error(statusMessage || `${source.label} is ${status}.`)
    return validation
  } catch (error) {
    // Something thrown that is no `Error`, or an `Error` with an empty message, gets the general
    // text.
    const statusMessage = (error instanceof Error && error.message) || 'Validation failed.'
    toast.error(`Validation failed: ${statusMessage}`)
    // The time is left open here; `markAssetSourceValidated` fills in the current one when the
    // result is stored.
    return { status: 'error', statusMessage, lastValidatedAt: null }
  }
}

/** A stored source, with buttons to edit, test and remove it. */
export function AssetSourceRow({ source, onEdit, onRemove, onEnable, onTested }: AssetSourceRowProps) {
  const [isTesting, setTesting] = useState(false)
  const test = async () => {
    // Turns off the button until the result is in, so that a row runs one test at a time.
    setTesting(true)
    onTested(await testPath(source))
    setTesting(false)
  }

  return (
    <li className="grid gap-2 border-t border-line pt-4">
      <div className="tm-row">
        <h3 className="font-semibold">{source.label}</h3>
        <span className="text-sm text-muted">{getAssetSourceTypeInfo(source.sourceType).label}</span>
        <AssetSourceStatusBadge source={source} />
        <label className="ml-auto flex items-center gap-2 text-sm">
          Enabled
          <Switch aria-label={`Toggle ${source.label}`} checked={source.enabled} onChange={onEnable} />
        </label>
      </div>
      <p className="font-mono text-sm break-all">{source.path || 'No path configured'}</p>
      {source.statusMessage && <p className="text-sm text-muted">{source.statusMessage}</p>}
      <div className="tm-row">
        <Button size="small" onClick={onEdit}>
          <Pencil />
          Edit
        </Button>
        <Button size="small" disabled={isTesting} onClick={() => void test()}>
          <RefreshCw className={isTesting ? 'animate-spin' : undefined} />
          Test Path
        </Button>
        <Button size="small" variant="quiet" onClick={onRemove}>
          <Trash2 />
          Remove
        </Button>
      </div>
    </li>
  )
}
