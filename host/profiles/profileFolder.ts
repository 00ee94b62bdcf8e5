import { access, mkdir, readdir, rm, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { readPayload } from '../answer.ts'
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

export const removeFile = (path: string) => rm(path, { force: true })

export async function listChangeNames(changesFolder: string): Promise<string[]> {
  const names = await orWhenMissing(readdir(changesFolder), [])
  return names.filter(name => name.endsWith('.json'))
}

/** Replaces the whole `export` tree, so that no old file is left in it. */
export async function writeExportTree(
  profileFolder: string,
  files: readonly unknown[],
  resolveBelow: (exportFolder: string, relativePath: string) => string,
): Promise<void> {
  const exportFolder = join(profileFolder, 'export')
  await rm(exportFolder, { recursive: true, force: true })
  for (const file of files.map(readPayload)) {
    const relativePath = withSlashes(file.relativePath)
    if (typeof file.content !== 'string' || !relativePath) continue
    const path = resolveBelow(exportFolder, relativePath)
    await mkdir(dirname(path), { recursive: true })
    await writeFile(path, file.content)
  }
}

/** Removes the program's own files from the folder. The folder itself and everything else in it stay. */
export async function deleteProfile(folder: string): Promise<void> {
  const profile = join(folder, 'profile.json')
  const hasProfile = await access(profile).then(
    () => true,
    () => false,
  )
  if (!hasProfile) throw new Error('No Server Content Studio profile found in that folder.')
  await removeFile(profile)
  await rm(join(folder, 'changes'), { recursive: true, force: true })
  await rm(join(folder, 'export'), { recursive: true, force: true })
}
