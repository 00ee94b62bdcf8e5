import { CopyButton } from '#ui/kit/CopyButton.tsx'
import { Notice } from '#ui/kit/Notice.tsx'

/** A command for the user to run by hand, because a plain browser can't start programs. */
export const FallbackCommand = ({ command, hint }: { command: string; hint: string }) => (
  <Notice tone="warning" title="Desktop launcher integration is unavailable in this browser session.">
    <p>{hint}</p>
    <CommandLine command={command} />
  </Notice>
)

export const CommandLine = ({ command }: { command: string }) => (
  <div className="flex items-start gap-2">
    <code className="min-w-0 flex-1 rounded-lg bg-sunken p-2 break-words">{command}</code>
    <CopyButton text={command} />
  </div>
)
