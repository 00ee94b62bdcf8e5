/*
 * Turns notices from the host into messages, and guards the window while records are unsaved.
 */
import { toast } from 'sonner'
import type { HostNotice } from '#bridge/hostNotice.ts'

/** Makes the browser ask whether the window should really close. */
const askBeforeClosing = (event: BeforeUnloadEvent) => event.preventDefault()

/**
 * May run repeatedly: adding the same listener again has no effect, and the shared id updates the
 * one message.
 */
function warnOfUnsavedRecords(text: string) {
  addEventListener('beforeunload', askBeforeClosing)
  toast.error('Your work is not safe on the disk.', {
    id: 'records',
    duration: Infinity,
    dismissible: false,
    closeButton: false,
    description: `${text} Keep this window open: Tessmark tries again by itself, and says when everything is saved.`,
  })
}

/**
 * Reuses that id, so this replaces the warning. The options are set back explicitly, or the
 * warning's would remain.
 */
function tellThatRecordsAreSaved() {
  removeEventListener('beforeunload', askBeforeClosing)
  toast.success('Everything is saved again.', {
    id: 'records',
    duration: 6000,
    dismissible: true,
    closeButton: true,
    description: undefined,
  })
}

/** Shows a message from the host to the user. */
export function showHostNotice({ about, text }: HostNotice): void {
  if (about === 'dialog') toast.error(text)
  else if (text === null) tellThatRecordsAreSaved()
  else warnOfUnsavedRecords(text)
}
