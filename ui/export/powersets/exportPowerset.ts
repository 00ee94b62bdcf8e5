import { toast } from 'sonner'
import { storageManager } from '#ui/data/storageManager.ts'
import { applyStackInjections } from '#ui/defs/inherent-powers/applyStackInjections.ts'
import { findStackInjectionsForPowerset } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { namingOf } from '#ui/records/powersets/powersetNaming.ts'
import { generatePowersetFiles } from '../checks/powersets/powersetFiles.ts'
import type { ExportWay } from '../exportWays.ts'
import { buildDeployabilityReport } from '../report/buildDeployabilityReport.ts'
import { EXPORT_MESSAGE_MS, toastExportResult } from '../toastExportResult.tsx'
import { withSection } from '../useRecordExport.ts'
import { EXPORT_FOLDERS } from '../write/exportFolders.ts'
import { exportWithContract } from '../write/exportWithContract.ts'
import { hasExportDirectory } from '../write/folderPicker.ts'

/**
 * Makes the files of a powerset. Only the file with its powers contains what mechanics add to them. Powerset and
 * mechanics together are checked here, because nothing has checked that combination before.
 */
function filesOf(powerset: Powerset, powersetPath: string) {
  const mechanics = findStackInjectionsForPowerset(storageManager.localProvider.list('InherentPower'), powersetPath)
  const { powerset: injected, applied } = applyStackInjections(powerset, mechanics)
  const [fault] = buildDeployabilityReport('Powerset', injected).issues.critical
  if (fault) throw new Error(`Fix the validation issues above before exporting. ${fault.message}`)
  if (applied.length > 0) {
    const names = applied.map(({ displayName }) => displayName).join(', ')
    const count = applied.reduce((sum, { powers }) => sum + powers.length, 0)
    toast.info(`Stack mechanic injection applied: ${names} (kGrantPower/Reward added to ${count} attack power(s)).`)
  }
  const [powers] = generatePowersetFiles(injected).files
  return generatePowersetFiles(powerset).files.map((file, index) => withSection(index === 0 && powers ? powers : file))
}

async function writeFiles(powerset: Powerset, forceDirectoryPicker: boolean) {
  const naming = namingOf(powerset)
  if (!naming.ok) throw new Error(naming.error)
  return exportWithContract('Powerset', powerset, filesOf(powerset, naming.powersetPath), {
    defaultSection: EXPORT_FOLDERS.powers,
    zipNameStem: `powerset_${naming.powersetPath}`.toLowerCase(),
    forceDirectoryPicker,
    layout: 'serverDataMirror',
  })
}

/** Writes the files of a powerset to their places in a server's data, and tells the user how it goes. */
export async function exportPowerset(powerset: Powerset, { asksForFolder }: ExportWay): Promise<void> {
  const progress = toast.loading(
    asksForFolder || !hasExportDirectory()
      ? 'Choose your Custom Creations folder, then files will be written…'
      : 'Writing into your last-used folder (data/, texts/)…',
  )
  // The result is a message of its own: in place of the progress it would lie behind the one about mechanics.
  try {
    toastExportResult(await writeFiles(powerset, asksForFolder), written =>
      written.method === 'zip' ? `Saved as ZIP: ${written.zipName}` : written.message,
    )
  } catch (reason) {
    toast.error(messageOf(reason), { duration: EXPORT_MESSAGE_MS })
  } finally {
    toast.dismiss(progress)
  }
}
