/*
 * Copies a text on click and, once that has succeeded, swaps its icon and label for 1.5 seconds.
 */
import { Check, Copy } from 'lucide-react'
import { useEffect, useState } from 'react'
import { toast } from 'sonner'
import { Button } from './Button.tsx'
import { copyToClipboard } from './copyToClipboard.ts'

interface CopyButtonProps {
  text: string
  label?: string
  /** Toast messages. Without them, only a failure shows a toast. */
  says?: { copied: string; failed: string }
  className?: string
}

/** A button that copies a text and shows "Copied" for a moment. */
export function CopyButton({ text, label = 'Copy', says, className }: CopyButtonProps) {
  // A count rather than a flag: a second copy within the 1.5 seconds turns 1 into 2, which runs
  // the effect again and restarts the time.
  const [copied, setCopied] = useState(0)

  useEffect(() => {
    if (!copied) return
    const timer = setTimeout(() => setCopied(0), 1500)
    // Runs before the next effect and on unmount, so an old timer can't end a newer "Copied"
    // early.
    return () => clearTimeout(timer)
  }, [copied])

  const copy = () =>
    copyToClipboard(text).then(
      () => {
        setCopied(count => count + 1)
        if (says) toast.success(says.copied)
      },
      (error: Error) => toast.error(says?.failed ?? error.message),
    )

  return (
    <Button size="small" variant="quiet" disabled={!text} className={className} onClick={() => void copy()}>
      {copied ? <Check /> : <Copy />}
      <span aria-live="polite">{copied ? 'Copied' : label}</span>
    </Button>
  )
}
