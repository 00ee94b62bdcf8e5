/*
 * Fills a folder field from a picker: the desktop host's if there is one, otherwise the browser's.
 * Both ways end in onPick, and each outcome except an empty pick is told in a toast. Errors are
 * caught here, so the mutation only serves to track whether a picker is open.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { canPickFolder, pickFolder } from '#ui/export/write/folderPicker.ts'
import { launcherApi } from './launcherApi.ts'

/**
 * How long the message stays that asks the user to complete a path. A browser only reveals the name of a picked folder.
 */
const TIME_TO_READ_MS = 6000

/** Opens a folder picker for a field. */
export function useFolderBrowse(value: string, onPick: (folder: string) => void) {
  const { mutate, isPending } = useMutation({ mutationFn: () => browse(value, onPick) })
  return { browse: () => mutate(), browsing: isPending }
}

async function browse(value: string, onPick: (folder: string) => void) {
  const launcher = launcherApi()
  if (!launcher) return browseInBrowser(value, onPick)
  try {
    const folder = await launcher.pickDirectory({ defaultPath: value })
    // Picking nothing leaves the field as it was, without a message.
    if (!folder) return
    onPick(folder)
    toast.success('Folder selected.')
  } catch {
    toast.error('Unable to open folder picker.')
  }
}

async function browseInBrowser(value: string, onPick: (folder: string) => void) {
  if (!canPickFolder()) {
    toast.error('Folder picker is unavailable in this environment. Type or paste the path instead.')
    return
  }
  try {
    const folder = await pickFolder('read')
    if (!folder) return
    // With "C:\Games\Client" in the field and "client" picked, the path already ends with that
    // name. It is kept, because onPick would replace it by the bare name.
    if (value.toLowerCase().endsWith(folder.name.toLowerCase())) {
      toast.success(`Folder confirmed: ${folder.name}`)
      return
    }
    onPick(folder.name)
    toast.info(`Selected "${folder.name}". Please complete the full path in the field if needed.`, {
      duration: TIME_TO_READ_MS,
    })
  } catch {
    toast.error('Folder picker was cancelled or blocked.')
  }
}
