/*
 * Gives the config text out in two ways, as a file or through the clipboard, and tells the result
 * by toasts. Both ways pass the same guard first, so no text is built while `allFilled` is false.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { canSaveFile, saveFile } from '#ui/data/saveFile.ts'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'

const CONFIG_FILE = {
  suggestedName: 'tm-config.bat',
  types: [{ description: 'Batch file', accept: { 'application/bat': ['.bat'] } }],
}

/** Saves the configuration file to disk, or copies its text to the clipboard. */
export function useConfigFileActions(buildConfig: () => string, allFilled: boolean) {
  const save = useMutation({
    mutationFn: async () => {
      // A false answer ends the mutation without a toast; a thrown error goes to `onError`
      // instead.
      if (!(await saveFile(buildConfig(), CONFIG_FILE))) return
      toast.success('Configuration saved! Save it inside your i2401-bin-server-develop folder.')
    },
    onError: error => toast.error(`Could not save configuration: ${error.message || 'unknown error'}`),
  })
  const copy = useMutation({
    mutationFn: async () => {
      const config = buildConfig()
      // The clipboard's own error is replaced, because `onError` shows the message as it stands.
      await copyToClipboard(config).catch(() => {
        throw new Error('Could not copy to clipboard.')
      })
      toast.success('Configuration copied. Paste it into tm-config.bat in your binning folder.')
    },
    onError: error => toast.error(error.message),
  })

  // Wraps an action into a click handler that either runs it or tells what is missing, so the rule
  // holds even if a caller forgets to disable its button.
  const ifFilled = (act: () => void) => () =>
    allFilled ? act() : void toast.error('Please fill in the Custom Creations and Ouroboros paths first.')

  return {
    savingConfig: save.isPending,
    saveConfigToDisk: ifFilled(() => {
      if (canSaveFile()) save.mutate()
      else toast.error('Direct file-save is unavailable in this environment. Use "Copy Configuration" instead.')
    }),
    copyConfigToClipboard: ifFilled(() => copy.mutate()),
  }
}
