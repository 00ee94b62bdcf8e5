import type { LauncherEvents, ProcessChunk } from '#bridge/launcherChannels.ts'

export interface OutputPiece {
  /** Identifies the piece. It stays the same while text is added. */
  key: number
  type: ProcessChunk['type']
  text: string
}

/** A program that the host has started, as far as the page knows it. */
export interface ProcessRecord {
  id: string
  name: string
  path: string
  output: readonly OutputPiece[]
  /** Whether earlier output has been dropped. */
  isCut: boolean
  running: boolean
  canCapture: boolean
  /** Null when the program was stopped. */
  exitCode?: number | null
  /** Whether the process monitor shows it. The page that started it goes on showing its last run. */
  isListed: boolean
}

type Records = readonly ProcessRecord[]

/** Output is joined into pieces of about this many characters: a piece for each line would soon make thousands. */
const PIECE_LENGTH = 8000
/**
 * How many characters of output are kept. Older output is dropped, because a server may print for days. Each piece
 * counts as PIECE_SIZE characters more than its text has.
 */
const MOST_SHOWN = 200_000
const PIECE_SIZE = 100

export const withStarted = (records: Records, started: LauncherEvents['launcher:process-started']): Records => [
  ...records.filter(({ isListed, name }) => isListed || name !== started.name),
  { ...started, output: [], isCut: false, running: true, isListed: true },
]

export const withoutRun = (records: Records, name: string): Records =>
  records.filter(record => record.running || record.name !== name)

const change = (records: Records, id: string, changed: (record: ProcessRecord) => Partial<ProcessRecord>): Records =>
  records.map(record => (record.id === id ? { ...record, ...changed(record) } : record))

function addPiece(output: readonly OutputPiece[], { type, text }: ProcessChunk): readonly OutputPiece[] {
  const last = output.at(-1)
  if (last?.type === type && last.text.length < PIECE_LENGTH)
    return [...output.slice(0, -1), { ...last, text: last.text + text }]
  return [...output, { key: (last?.key ?? 0) + 1, type, text }]
}

function keepLatest(output: readonly OutputPiece[]): readonly OutputPiece[] {
  let room = MOST_SHOWN
  const newestDropped = output.findLastIndex(({ text }) => (room -= text.length + PIECE_SIZE) < 0)
  return output.slice(newestDropped + 1)
}

export const withOutput = (records: Records, { id, type, text }: LauncherEvents['launcher:process-output']): Records =>
  change(records, id, ({ output, isCut }) => {
    const all = addPiece(output, { type, text: text.slice(-MOST_SHOWN / 2) })
    const latest = keepLatest(all)
    return { output: latest, isCut: isCut || latest.length < all.length }
  })

export const withExit = (records: Records, { id, code }: LauncherEvents['launcher:process-exited']): Records =>
  change(records, id, () => ({ running: false, exitCode: code }))

export const withoutListed = (records: Records, id: string): Records => change(records, id, () => ({ isListed: false }))

export const withoutAnyListed = (records: Records): Records => records.map(record => ({ ...record, isListed: false }))
