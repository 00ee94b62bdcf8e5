import type { ExportFile } from '#ui/records/exportFile.ts'
import type { Loose } from '#ui/records/loose.ts'

/** A small complete record of a type, with its files in order. Their texts stand in the folder named after the type. */
export interface Sample<R> {
  readonly record: Loose<R>
  readonly files: readonly Omit<ExportFile, 'content'>[]
}
