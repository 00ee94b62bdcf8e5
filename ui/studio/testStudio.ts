import { readdir, readFile } from 'node:fs/promises'
import { vi } from 'vitest'
import { CANONICAL_POWERS_SOURCE_DIR } from '#ui/reference/canonicalFiles.ts'

const NO_FILES: ReadonlyMap<string, string> = new Map()

/** Stubs a host that serves the game's sample files. Those in `files` replace the ones with the same name. */
export function serveStockFiles(files = NO_FILES) {
  const serverContent = {
    listCanonicalPowersetFiles: async () => ({
      ok: true,
      fileNames: (await readdir(CANONICAL_POWERS_SOURCE_DIR)).filter(name => name.endsWith('.powersets')),
    }),
    readCanonicalFile: async ({ fileName }: { fileName: string }) => ({
      ok: true,
      text: files.get(fileName) ?? (await readFile(`${CANONICAL_POWERS_SOURCE_DIR}/${fileName}`, 'utf8')),
    }),
  }
  vi.stubGlobal('tessmarkBridge', { serverContent })
}

/** A profile folder in memory. Data is stored as JSON text, as in real files. */
export function openTestProfile(files = new Map<string, string>()) {
  return {
    files,
    folderPath: '/profile',
    readJson: async (path: string): Promise<unknown> => {
      const text = files.get(path)
      return text === undefined ? undefined : JSON.parse(text)
    },
    writeJson: async (path: string, data: unknown) => void files.set(path, JSON.stringify(data)),
    deleteFile: async (path: string) => void files.delete(path),
    listJson: async () => [...files.keys()].map(path => path.replace('changes/', '')),
    writeExport: async () => {},
  }
}
