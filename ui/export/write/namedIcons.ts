import { listIconLibrary, pngNameOfEntry } from '#ui/icons/library/iconLibrary.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'

/**
 * The user's own icons that exported files refer to. They belong to the textures, so an export doesn't include them.
 */
export const listNamedIcons = (files: readonly Pick<ExportFile, 'content'>[]): string[] =>
  [...new Set(listIconLibrary().map(pngNameOfEntry))].filter(name =>
    files.some(({ content }) => content.includes(name)),
  )
