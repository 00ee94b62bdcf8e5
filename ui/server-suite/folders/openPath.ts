import { toast } from 'sonner'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'
import { launcherApi } from './launcherApi.ts'
import { tellResult } from './tellResult.ts'

export interface OpenWords {
  opened: string
  failed: string
  /** The message in a plain browser, where the path is copied to the clipboard instead. */
  copied: string
}

/** Opens a folder in the file manager, or starts a program. */
export async function openPath(path: string, trustedRoots: readonly string[], words: OpenWords): Promise<void> {
  const launcher = launcherApi()
  if (launcher) return tellResult(await launcher.openPath({ path, trustedRoots }), words.opened, words.failed)
  await copyToClipboard(path).then(
    () => toast.info(words.copied),
    () => undefined,
  )
}
