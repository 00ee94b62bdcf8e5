import { toast } from 'sonner'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'

/** How a check ended: with a report, or in a plain browser with the command that does the same. */
export interface CheckOutcome<Report> {
  report?: Report
  fallbackCommand?: string
}

/** What a user types in the program's folder to run one of its scripts on a server. */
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
