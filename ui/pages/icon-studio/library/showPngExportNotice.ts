import { toast } from 'sonner'

let wasShown = false

/** Says once what becomes of an exported icon on its way into the game. */
export function showPngExportNotice() {
  if (wasShown) return
  wasShown = true
  toast.info('Icons export as PNG', {
    description:
      'When binning through City Hall, City Icon performs the texture conversion — make sure City Icon is configured in Tool Integrations.',
    duration: 8000,
  })
}
