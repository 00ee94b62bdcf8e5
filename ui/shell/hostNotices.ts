import { toast } from 'sonner'
import type { HostNotice } from '#bridge/hostNotice.ts'

/** The browser then asks whether the window is really to be closed. */
const askBeforeClosing = (event: BeforeUnloadEvent) => event.preventDefault()

function tellOfRecordsAtRisk(text: string) {
  addEventListener('beforeunload', askBeforeClosing)
  toast.error('Your work is not safe on the disk.', {
    id: 'records',
    duration: Infinity,
    dismissible: false,
    closeButton: false,
    description: `${text} Keep this window open: Tessmark tries again by itself, and says when everything is saved.`,
  })
}

function tellOfRecordsSaved() {
  removeEventListener('beforeunload', askBeforeClosing)
  toast.success('Everything is saved again.', {
    id: 'records',
    duration: 6000,
    dismissible: true,
    closeButton: true,
    description: undefined,
  })
}

/** Shows what the host tells of itself. */
export function showHostNotice({ about, text }: HostNotice): void {
  if (about === 'dialog') toast.error(text)
  else if (text === null) tellOfRecordsSaved()
  else tellOfRecordsAtRisk(text)
}
