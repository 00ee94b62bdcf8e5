import { toast } from 'sonner'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'

/** The result of a check: its report, or in a plain browser the command that runs the same check by hand. */
export interface CheckOutcome<Report> {
  report?: Report
  fallbackCommand?: string
}

/**
 * Returns the command that runs one of the program's scripts on a server. The user types it in the program's folder.
 */
export function buildScriptCommand(script: string, ouroRoot: string, { before = '', after = '' } = {}): string {
  const server = ouroRoot && `--ouro-root "${ouroRoot.replaceAll('"', '')}"`
  return ['npm run', script, '--', before, server, after].filter(Boolean).join(' ')
}

export async function offerCommand(fallbackCommand: string, copied: string): Promise<CheckOutcome<never>> {
  await copyToClipboard(fallbackCommand).then(
    () => toast.info(copied),
    () => toast.info(fallbackCommand),
  )
  return { fallbackCommand }
}
