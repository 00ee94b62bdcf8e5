import { access, mkdir, readdir, rm, rmdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { EXPORT_CONTRACT_FILE_NAME, STUDIO_GENERATOR } from '#bridge/exportContract.ts'
import { readPayload } from '../answer.ts'
import { listFolder } from '../listFolder.ts'
import { readTextFile } from '../readFile.ts'
import { orWhenMissing, writeFileWhole } from '../writeFile.ts'
import { withSlashes } from './profilePaths.ts'

export async function readJsonFile(path: string): Promise<unknown> {
  const text = await orWhenMissing(readTextFile(path), 'null')
  return JSON.parse(text)
}

export async function writeJsonFile(path: string, data: unknown): Promise<void> {
  await mkdir(dirname(path), { recursive: true })
  await writeFileWhole(path, `${JSON.stringify(data ?? null, null, 2)}\n`)
}

const hasProfile = (folder: string) =>
  access(join(folder, 'profile.json')).then(
    () => true,
    () => false,
  )

/**
 * Refuses a folder that has lost its profile: it was renamed or moved while that was open. Whatever was saved into a new
 * folder in its place would be lost from view.
 */
export async function assertProfile(folder: string): Promise<void> {
  if (await hasProfile(folder)) return
  throw new Error(
    `There is no profile in ${folder} any more. If you have renamed or moved the folder, change that back, or open the profile where it is now.`,
  )
}

export const removeFile = (path: string) => rm(path, { force: true })

export async function listChangeNames(changesFolder: string): Promise<string[]> {
  const names = await orWhenMissing(readdir(changesFolder), [])
  return names.filter(name => name.endsWith('.json'))
}

/** Whether the `export` folder was written by an earlier export. People keep folders of that name too. */
async function isOwnExport(exportFolder: string): Promise<boolean> {
  const contract = await readJsonFile(join(exportFolder, EXPORT_CONTRACT_FILE_NAME)).catch(() => null)
  return readPayload(contract).generator === STUDIO_GENERATOR
}

const isMissingOrEmpty = async (folder: string) => (await orWhenMissing(readdir(folder), [])).length === 0

/** Removes an export. Its contract goes last: if anything can't be removed now, the next export may try again. */
async function removeExport(exportFolder: string): Promise<void> {
  const names = await orWhenMissing(readdir(exportFolder), [])
  for (const name of names.filter(other => other !== EXPORT_CONTRACT_FILE_NAME)) {
    await rm(join(exportFolder, name), { recursive: true, force: true })
  }
  await rm(exportFolder, { recursive: true, force: true })
}

interface ExportedFile {
  relativePath: string
  content: string
}

const isContract = ({ relativePath }: ExportedFile) => relativePath === EXPORT_CONTRACT_FILE_NAME

/** The files of an export. The contract comes first: by it the next export knows that it may replace this one. */
function readFiles(files: readonly unknown[]): ExportedFile[] {
  const read = files.map(readPayload).flatMap(({ relativePath, content }) => {
    const path = withSlashes(relativePath)
    return path && typeof content === 'string' ? { relativePath: path, content } : []
  })
  return [...read.filter(isContract), ...read.filter(file => !isContract(file))]
}

/** Replaces the whole `export` tree, so that no old file is left in it. A folder that isn't ours stays as it is. */
export async function writeExportTree(
  profileFolder: string,
  files: readonly unknown[],
  resolveBelow: (exportFolder: string, relativePath: string) => string,
): Promise<void> {
  const exportFolder = join(profileFolder, 'export')
  if (!(await isMissingOrEmpty(exportFolder)) && !(await isOwnExport(exportFolder))) {
    throw new Error(`Tessmark has not made the folder ${exportFolder}. Rename it or move it away, then export again.`)
  }
  await removeExport(exportFolder)
  for (const file of readFiles(files)) {
    const path = resolveBelow(exportFolder, file.relativePath)
    await mkdir(dirname(path), { recursive: true })
    await (isContract(file) ? writeFileWhole : writeFile)(path, file.content)
  }
}

/** Removes a folder that is empty. Any other one stays. */
const removeEmptied = (folder: string) => rmdir(folder).catch(() => undefined)

/**
 * Removes the program's own files from the folder. The folder itself and everything else in it stay. Returns the
 * `export` folder if that isn't ours.
 */
export async function deleteProfile(folder: string): Promise<string | null> {
  if (!(await hasProfile(folder))) throw new Error('No Server Content Studio profile found in that folder.')
  const there = (await listFolder(folder)).filter(entry => entry.isDirectory()).map(({ name }) => name)
  await removeFile(join(folder, 'profile.json'))
  if (there.includes('changes')) {
    const changes = join(folder, 'changes')
    for (const name of await listChangeNames(changes)) await removeFile(join(changes, name))
    await removeEmptied(changes)
  }
  const exportFolder = join(folder, 'export')
  if (!there.includes('export')) return null
  if (!(await isOwnExport(exportFolder))) return (await isMissingOrEmpty(exportFolder)) ? null : exportFolder
  await removeExport(exportFolder)
  return null
}
