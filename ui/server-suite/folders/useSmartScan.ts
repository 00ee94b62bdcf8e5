/*
 * Runs a scan for known folders as one mutation: the user picks a root, the host searches below
 * it, the caller gets the findings and a toast tells the outcome. Nothing is stored here, so a
 * caller that wants to keep the findings must do so in its callback. A cancelled pick ends the run
 * silently.
 */
import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import type { LauncherFolder, SmartScanResult } from '#bridge/launcherChannels.ts'
import { unwrapAnswer } from '#ui/data/unwrapAnswer.ts'
import { launcherApi } from './launcherApi.ts'

export type Findings = SmartScanResult['findings']

/** The one folder that the user is looking for. */
interface Wanted {
  label: string
  findingKey: LauncherFolder
}

const SCAN_DEPTH = 3

const FAILED = 'Smart Scan failed.'

/** Looks for the folders of the server and its tools below a folder that the user picks. */
export function useSmartScan(onFindings?: (findings: Findings) => void) {
  const { mutate, isPending } = useMutation({
    mutationFn: async (wanted: Wanted | undefined) => {
      const found = await scanPickedFolder()
      if (!found) return
      onFindings?.(found.findings)
      tellFindings(found, wanted)
    },
    // Receives what scanPickedFolder throws, such as the error for a plain browser. An error
    // without a message is shown as FAILED.
    onError: error => toast.error(error.message || FAILED),
  })
  return { scan: (wanted?: Wanted) => mutate(wanted), scanning: isPending }
}

/** Null when the user picks none. */
async function scanPickedFolder(): Promise<SmartScanResult | null> {
  const launcher = launcherApi()
  if (!launcher) throw new Error('Smart Scan is only available in the desktop app.')
  const rootPath = await launcher.pickDirectory({ defaultPath: '' })
  if (!rootPath) return null
  return unwrapAnswer(await launcher.smartScan({ rootPath, maxDepth: SCAN_DEPTH }), FAILED)
}

function tellFindings({ findings, summary }: SmartScanResult, wanted: Wanted | undefined) {
  if (!wanted) return toast.success(summary)
  const { label, findingKey } = wanted
  // A missing key is a normal outcome, told as a warning: the scan itself succeeded and may have
  // found other folders.
  const folder = findings[findingKey]
  return folder
    ? toast.success(`${label} found: ${folder}`)
    : toast.warning(`${label} was not found under the selected folder. Other detected tools were still saved.`)
}
