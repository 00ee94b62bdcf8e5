import { copyFile, readFile } from 'node:fs/promises'
import { writeFileWhole } from '../writeFile.ts'

type Entry = readonly [key: string, value: string]

export interface StoredCopy {
  /** The session that wrote it, which is one start of the program; 0 if unknown. */
  session: number
  /** Whether it has at least what the browser's store has, as when it was written after the browser had ended. */
  isLastWord: boolean
  /** The time of the newest change in it. */
  changedAt: number
  records: readonly Entry[]
}

const NOTHING: StoredCopy = { session: 0, isLastWord: false, changedAt: 0, records: [] }

const isEntry = (entry: unknown): entry is Entry =>
  Array.isArray(entry) && entry.length === 2 && entry.every(text => typeof text === 'string')

const numberOf = (value: unknown) => (typeof value === 'number' ? value : 0)

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Each record stands on a line of its own, so that a damaged file loses the damaged lines alone. */
function textOf({ records, ...state }: StoredCopy): string {
  const lines = records.map(entry => JSON.stringify(entry)).join(',\n')
  return `${JSON.stringify(state).slice(0, -1)},"records":[\n${lines}\n]}\n`
}

function readCopy(text: string): StoredCopy | undefined {
  const stored = parse(text)
  if (typeof stored !== 'object' || stored === null) return undefined
  const { session, isLastWord, changedAt, records }: { [Name in keyof StoredCopy]?: unknown } = stored
  if (!Array.isArray(records)) return undefined
  return {
    session: numberOf(session),
    isLastWord: isLastWord === true,
    changedAt: numberOf(changedAt),
    records: records.filter(isEntry),
  }
}

const ESCAPES = new Map([
  ['n', '\n'],
  ['r', '\r'],
  ['t', '\t'],
  ['b', '\b'],
  ['f', '\f'],
])

/**
 * Reads what it can of a damaged line. One that is cut off or has a wrong character still has most of its text, and the
 * page uses whatever is intact in it.
 */
function readTornLine(line: string): Entry | undefined {
  const [, key, torn] = /^\["([^"\\]+)","(.*?)(?:"\],?)?$/.exec(line) ?? []
  const value = torn?.replaceAll(/\\(?:u([\da-f]{4})|(.))/gi, (_, code?: string, character = '') =>
    code ? String.fromCharCode(Number.parseInt(code, 16)) : (ESCAPES.get(character) ?? character),
  )
  return key && value !== undefined ? [key, value] : undefined
}

function readLines(text: string): readonly Entry[] {
  return text.split('\n').flatMap(line => {
    const entry = parse(line.replace(/,$/, '')) ?? readTornLine(line)
    return isEntry(entry) ? [entry] : []
  })
}

/** The file that holds the host's copy of the page's records. */
export async function openRecordsFile(path: string) {
  const text = await readFile(path, 'utf8').catch(() => '')
  const copy = readCopy(text)
  const stored = copy ?? { ...NOTHING, records: readLines(text) }
  let isDamaged = text !== '' && !copy
  if (isDamaged) {
    console.error(`[DEBUG_LOG] The copy of the records is damaged. ${stored.records.length} could be read in it.`)
  }

  return {
    stored,

    /** Replaces the file. A damaged one is kept beside it: somebody may still get more out of it. */
    async write(next: StoredCopy) {
      if (isDamaged) await copyFile(path, `${path}.damaged-${Date.now()}`)
      isDamaged = false
      await writeFileWhole(path, textOf(next))
    },
  }
}
