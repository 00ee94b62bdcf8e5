import { toast } from 'sonner'

let wasShown = false

/** Tells the user how an exported PNG gets into the game. Only the first call shows the message. */
export function showPngExportNotice() {
  if (wasShown) return
  wasShown = true
  toast.info('Icons export as PNG', {
    description:
      'When binning through City Hall, City Icon performs the texture conversion — make sure City Icon is configured in Tool Integrations.',
    duration: 8000,
  })
}
