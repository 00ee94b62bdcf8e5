import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { canPickFolder, pickFolder } from '#ui/export/write/folderPicker.ts'
import { launcherApi } from './launcherApi.ts'

/** The browser tells a picked folder's name only, and the user has to complete the path. */
const TIME_TO_READ_MS = 6000

/** Asks for the folder of a field. */
export function useFolderBrowse(value: string, onPick: (folder: string) => void) {
  const { mutate, isPending } = useMutation({ mutationFn: () => browse(value, onPick) })
  return { browse: () => mutate(), browsing: isPending }
}

async function browse(value: string, onPick: (folder: string) => void) {
  const launcher = launcherApi()
  if (!launcher) return browseInBrowser(value, onPick)
  try {
    const folder = await launcher.pickDirectory({ defaultPath: value })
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
