import { toast } from 'sonner'
import { storageManager } from '#ui/data/storageManager.ts'
import { applyStackInjections } from '#ui/defs/inherent-powers/applyStackInjections.ts'
import { findStackInjectionsForPowerset } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { generatePowersetFiles } from '../checks/powersets/powersetFiles.ts'
import { namingOf } from '../checks/powersets/powersetNaming.ts'
import type { ExportWay } from '../exportWays.ts'
import { buildDeployabilityReport } from '../report/buildDeployabilityReport.ts'
import { withSection } from '../useRecordExport.ts'
import { EXPORT_FOLDERS } from '../write/exportFolders.ts'
import type { ExportResult } from '../write/exportWriter.ts'
import { exportWithContract } from '../write/exportWithContract.ts'

/**
 * Only the powers themselves carry what the mechanics add; the set and its texts leave as they were written. Nobody has
 * checked them together before.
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

const wordsFor = (result: Extract<ExportResult, { success: true }>) =>
  result.method === 'directory' || result.folderFault ? result.message : `Saved as ZIP: ${result.zipName}`

async function writeFiles(powerset: Powerset, forceDirectoryPicker: boolean): Promise<string> {
  const naming = namingOf(powerset)
  if (!naming.ok) throw new Error(naming.error)
  const result = await exportWithContract('Powerset', powerset, filesOf(powerset, naming.powersetPath), {
    defaultSection: EXPORT_FOLDERS.powers,
    zipNameStem: `powerset_${naming.powersetPath}`.toLowerCase(),
    forceDirectoryPicker,
    layout: 'serverDataMirror',
  })
  if (!result.success) throw new Error(result.message || 'Export failed')
  return wordsFor(result)
}

/** Writes the files of a powerset to their places in a server's data, and tells the user how it goes. */
export async function exportPowerset(powerset: Powerset, { asksForFolder }: ExportWay): Promise<void> {
  const work = writeFiles(powerset, asksForFolder)
  toast.promise(work, {
    loading: asksForFolder
      ? 'Choose your server / bin folder, then files will be written…'
      : 'Writing into your last-used bin folder (data/, texts/)…',
    success: message => message,
    error: (reason: Error) => reason.message,
  })
  await work.catch(() => undefined)
}
