import { Link } from 'react-router'
import { type ExternalToast, toast } from 'sonner'
import { pagePath } from '#ui/kit/pages.ts'
import type { ExportWay } from './exportWays.ts'
import type { ExportResult } from './write/exportWriter.ts'

type Written = Extract<ExportResult, { success: true }>

/** The usual message after an export: "Exported to exports/Mage." */
export const inUsualWords =
  ({ done, preposition = 'to' }: Partial<ExportWay> & Pick<ExportWay, 'done'>) =>
  (written: Written) =>
    written.method === 'directory'
      ? `${done} ${preposition} ${written.exportRootName}/${written.creationFolderName}.`
      : `${done} as ZIP (${written.zipName}).`

/** After an export into a folder, offer the deploy page. */
function tellHalfWay(said: string, look: ExternalToast) {
  const told = toast.success(said, {
    action: (
      <Link data-button to={pagePath('LauncherDeploy')} onClick={() => toast.dismiss(told)}>
        Go to Deploy
      </Link>
    ),
    ...look,
  })
}

interface Telling extends ExternalToast {
  /** The words before the reason of a failure. */
  failed?: string
}

/** Shows the result of an export. If the user has picked a folder and it was left unchanged, the message says why. */
export function toastExportResult(
  result: ExportResult,
  inWords: (written: Written) => string,
  { failed = 'Export failed', ...look }: Telling = {},
) {
  if (!result.success && result.method === 'none' && result.isDeclined) toast.info(result.message, look)
  else if (!result.success) toast.error(`${failed}: ${result.message}`, look)
  else if (result.method === 'zip' && result.folderFault) toast.warning(result.message, { ...look, duration: 20_000 })
  else {
    const { method, icons } = result
    const description = icons.length > 0 && `Take along from the Icon Studio: ${icons.join(', ')}.`
    const tell = method === 'directory' ? tellHalfWay : toast.success
    tell(inWords(result), { ...(description && { description }), ...look })
  }
}
