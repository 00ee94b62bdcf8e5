import { listIconLibrary, pngNameOfEntry } from '#ui/icons/library/iconLibrary.ts'
import type { ExportFile } from '#ui/records/exportFile.ts'

/** The pictures of one's own that exported files name. An export doesn't bring them: their place is with the textures. */
export const listNamedIcons = (files: readonly Pick<ExportFile, 'content'>[]): string[] =>
  [...new Set(listIconLibrary().map(pngNameOfEntry))].filter(name =>
    files.some(({ content }) => content.includes(name)),
  )
