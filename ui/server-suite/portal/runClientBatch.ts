import { toast } from 'sonner'
import { launcherApi } from '../folders/launcherApi.ts'
import { tellResult } from '../folders/tellResult.ts'

interface ClientBatch {
  folder: string
  /** The name of the file: "Client.bat". */
  name: string
  launched: string
}

/** Starts a batch file of the server, through its shortcut if there is one. */
export async function runClientBatch({ folder, name, launched }: ClientBatch): Promise<void> {
  const launcher = launcherApi()
  if (!launcher) {
    toast.info(`Open your Client folder and run "${name}".`)
    return
  }
  const stem = name.replace(/\.bat$/, '')
  const trustedRoots = [folder]
  for (const path of [`${folder}\\${stem}.lnk`, `${folder}\\${stem}.bat`]) {
    const { exists, type } = await launcher.pathExists({ path, trustedRoots })
    if (!exists || type !== 'file') continue
    tellResult(await launcher.runBatchFile({ path, trustedRoots }), launched, 'Failed to launch batch file.')
    return
  }
  toast.error(`Script not found: ${stem}.bat or ${stem}.lnk`)
}
