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

/** How long a message after an export stays: it may name what is left to do, and leads there. */
export const EXPORT_MESSAGE_MS = 12_000

/** The browser tells a closed picker and a refused folder alike, so this helps with both. */
const ABOUT_ARCHIVE =
  'The archive is in your Downloads folder. To export into a folder, try again, pick one, and allow editing its files when the browser asks.'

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
  return told
}

/** An export holds no icons. Says which ones the user has to bring to the game; empty if there are none. */
export const tellIcons = (icons: readonly string[]): string =>
  icons.length > 0
    ? `Download these icons as PNG in the Icon Studio, and turn them into the game's textures with City Icon: ${icons.join(', ')}.`
    : ''

interface Telling extends ExternalToast {
  /** The words before the reason of a failure. */
  failed?: string
  description?: string
}

function tell(
  result: ExportResult,
  inWords: (written: Written) => string,
  { failed = 'Export failed', description = '', ...options }: Telling,
) {
  const look = { duration: EXPORT_MESSAGE_MS, ...options }
  if (!result.success && result.method === 'none' && result.isDeclined) return toast.info(result.message, look)
  if (!result.success) return toast.error(`${failed}: ${result.message}`, look)
  const { method, icons } = result
  if (method === 'zip' && result.folderFault) return toast.warning(result.message, { ...look, duration: 20_000 })

  const more = [description, method === 'zip' ? ABOUT_ARCHIVE : '', tellIcons(icons)]
  const show = method === 'directory' ? tellHalfWay : toast.info
  return show(inWords(result), { ...look, description: more.filter(Boolean).join(' ') })
}

let lastMessage: string | number | undefined

/** Closes the message about the last export. It stays so long that it would cover the question before the next one. */
export function closeExportMessage() {
  if (lastMessage !== undefined) toast.dismiss(lastMessage)
  lastMessage = undefined
}

/** Shows the result of an export. If the files are not in a folder that the user has picked, the message says why. */
export function toastExportResult(result: ExportResult, inWords: (written: Written) => string, look: Telling = {}) {
  closeExportMessage()
  lastMessage = tell(result, inWords, look)
}
