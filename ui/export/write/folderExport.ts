import { readSavedText } from '#ui/data/savedText.ts'
import { mergeIntoFile } from '#ui/defs/merge/mergeIntoFile.ts'
import { isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { askOrReturn, askUser } from '#ui/kit/dialogs/askUser.ts'
import { collator } from '#ui/records/collation.ts'
import { fileNameOf } from '#ui/records/fileNameOf.ts'
import { isSameName } from '#ui/records/sameName.ts'
import { findDeleted, hasSuccessor, isSuccessor, partByImport } from './deletedExports.ts'
import { describeBlocks, someOf } from './describeBlocks.ts'
import type { TreeFile } from './exportTree.ts'
import { readFromDirectory } from './folderFiles.ts'
import { type ExportedRecord, type LastExport, memoryPathOf, readLastExports, rememberExport } from './lastExports.ts'
import { planFile, type PlannedFile } from './planFile.ts'
import { writeWholly } from './writeWholly.ts'

/** Thrown when the user decides to leave the folder as it is. */
export class NothingWrittenError extends Error {
  override name = 'NothingWrittenError'
}

const AS_IT_WAS = 'Nothing was written. The folder stays as it was.'

async function askToReplace(lost: string) {
  const isAgreed = await askUser({
    title: 'Replace what is already there?',
    description: `The folder has this, and Tessmark did not write it as it stands: ${lost}. It would be replaced, or taken out where your project no longer has it.`,
    confirmLabel: 'Replace',
    cancelLabel: 'Write nothing',
  })
  if (!isAgreed) throw new NothingWrittenError(AS_IT_WAS)
}

async function askToTakeOut(deleted: readonly LastExport[]) {
  const answer = await askOrReturn({
    title: 'Take out what you have deleted?',
    description: `The folder still has the files of what you have deleted in Tessmark: ${someOf([...new Set(deleted.map(({ name }) => name))].toSorted(collator.compare))}. If they are the last you have of it, keep them. You won't be asked again.`,
    confirmLabel: 'Take out',
    cancelLabel: 'Keep the files',
  })
  if (answer === undefined) throw new NothingWrittenError(AS_IT_WAS)
  return answer
}

const textOf = (data: PlannedFile['data']) => (data instanceof Uint8Array ? readSavedText(data).text : (data ?? ''))

const textsAt = (exports: readonly Pick<LastExport, 'files'>[], path: string) =>
  exports.flatMap(({ files }) => files.filter(file => isSameName(file.path, path)).map(({ content }) => content))

/**
 * The earlier exports that this one may remove: the record's last and, if the user agrees, those of deleted records.
 */
async function settleEarlier(top: FileSystemDirectoryHandle, exports: readonly LastExport[], record?: ExportedRecord) {
  const deleted = findDeleted(exports)
  const own = record
    ? exports.filter(last => last.id === record.id || (deleted.includes(last) && isSuccessor(record, last)))
    : []
  const gone = deleted.filter(last => !own.includes(last) && !last.isKept && !hasSuccessor(last))
  if (gone.length === 0) return own
  if (await askToTakeOut(gone)) return [...own, ...gone]
  // Stored at once, so that the answer counts even if this export fails.
  await writeWholly(
    top,
    gone.map(last => rememberExport({ ...last, isKept: true })),
  )
  return own
}

/** What a record has written into the files of a folder: what it exports now, and what it leaves there. */
const listWritten = (tree: readonly TreeFile[], leftBehind: readonly TreeFile[]): TreeFile[] => [
  ...tree.map(file => ({ ...file, content: file.content + textsAt([{ files: leftBehind }], file.path).join('') })),
  ...leftBehind.filter(({ path }) => !tree.some(file => isSameName(file.path, path))),
]

/** Notes an export of records that aren't stored. All of these share one note in the folder. */
function rememberUnstored(unstored: readonly LastExport[], tree: readonly TreeFile[]) {
  const files = new Map(unstored.flatMap(last => last.files).map(file => [file.path, file]))
  for (const { path, content } of tree) {
    const before = files.get(path)?.content ?? ''
    files.set(path, { path, content: mergeIntoFile(fileNameOf(path), before, content) })
  }
  return rememberExport({ id: '', entityType: '', name: '', files: [...files.values()] })
}

/**
 * Writes an export into a folder, and removes what the last one of the same record wrote there and this one no longer
 * has. Changes nothing when an existing file can't be merged with its new content, or when the user wants to keep what
 * would be lost. Without a record, there is no last export to remove.
 */
export async function writeTreeToDirectory(
  top: FileSystemDirectoryHandle,
  tree: readonly TreeFile[],
  record?: ExportedRecord,
): Promise<void> {
  const exports = await readLastExports(top)
  const earlier = await settleEarlier(top, exports, record)
  const parts = earlier.map(last => partByImport(last, record))
  const written = parts.map(({ answered }) => answered)
  const unstored = exports.filter(({ id }) => id === '')
  const others = exports.filter(last => !earlier.includes(last) && !unstored.includes(last))

  const planned: PlannedFile[] = []
  const leftBehind: TreeFile[] = []
  const paths = [...written.flatMap(({ files }) => files), ...tree].map(
    ({ path }) => [path.toLowerCase(), path] as const,
  )
  let definitions = ''
  // String tables come last, because the definitions tell which texts they need.
  const tablesLast = [...new Map(paths).values()].toSorted(
    (one, other) => Number(isStringTable(one)) - Number(isStringTable(other)),
  )
  for (const path of tablesLast) {
    const present = await readFromDirectory(top, path)
    const file = planFile({
      path,
      present,
      content: textsAt([{ files: tree }], path)[0],
      written: textsAt(written, path),
      others: textsAt(others, path),
      unstored: textsAt(unstored, path),
      madeUp: record?.madeUp,
      own: textsAt(
        written.filter(({ id }) => id === record?.id),
        path,
      ),
      definitions,
    })
    definitions += textOf(file.data)
    if (file.left?.length) leftBehind.push({ path, content: file.left.join('') })
    if (file.data !== present) planned.push(file)
  }
  const lost = describeBlocks(planned.flatMap(file => file.lost))
  if (lost) await askToReplace(lost)

  await writeWholly(top, [
    ...planned,
    ...parts.map(({ left }) =>
      left.files.length > 0 ? rememberExport(left) : { path: memoryPathOf(left), data: undefined },
    ),
    record ? rememberExport({ ...record, files: listWritten(tree, leftBehind) }) : rememberUnstored(unstored, tree),
  ])
}
