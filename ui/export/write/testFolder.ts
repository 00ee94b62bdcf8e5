/*
 * Lets tests run the export code against a real folder on disk through the browser's folder-handle
 * calls. `pickTestFolder` stubs the folder picker with `openFolder`, whose handles lead down to
 * `openFile`, while `look` and `change` read and edit the same disk path directly.
 * `answerQuestions` stubs the event dispatch by which the program asks its questions. Both stubs
 * must be in place before the code under test runs.
 */
import {
  existsSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  rmdirSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { onTestFinished, vi } from 'vitest'
import type { Answer, AskedQuestion } from '#ui/kit/dialogs/askUser.ts'
import { textOf } from '#ui/records/looseValue.ts'

const missing = (path: string) => new DOMException(`${path} is not there.`, 'NotFoundError')

/**
 * Gets the full path on disk, not the path inside the picked folder.
 */
type Refuses = (path: string) => boolean

function openFile(path: string, refuses: Refuses) {
  // Each write replaces this buffer, so only the last one reaches the disk.
  let written = Buffer.alloc(0)
  const stream = {
    write: async (data: string | Uint8Array) => void (written = Buffer.from(data)),
    close: async () => {
      // Refusing on close, before the disk is touched, leaves an existing file with its old
      // content. A new one stays empty, because `getFileHandle` has already created it.
      if (refuses(path)) throw new DOMException('The disk is full.', 'QuotaExceededError')
      writeFileSync(path, written)
    },
    abort: async () => undefined,
  }
  return { getFile: async () => new Blob([readFileSync(path)]), createWritable: async () => stream }
}

/** A folder on disk in the form in which the browser returns a picked one. It may refuse to write some files. */
export function openFolder(path: string, refuses: Refuses = () => false): FileSystemDirectoryHandle {
  const folder = {
    async *keys() {
      yield* readdirSync(path)
    },
    async getDirectoryHandle(name: string, { create = false } = {}) {
      const below = join(path, name)
      if (!existsSync(below) && !create) throw missing(below)
      // With `recursive`, a folder that already exists is no error.
      mkdirSync(below, { recursive: true })
      return openFolder(below, refuses)
    },
    async getFileHandle(name: string, { create = false } = {}) {
      const file = join(path, name)
      if (!existsSync(file) && !create) throw missing(file)
      if (!existsSync(file)) writeFileSync(file, '')
      return openFile(file, refuses)
    },
    async removeEntry(name: string) {
      const entry = join(path, name)
      if (!existsSync(entry)) throw missing(entry)
      // `rmdirSync` throws on a folder that still holds something, so its entries must be removed
      // first.
      if (statSync(entry).isDirectory()) rmdirSync(entry)
      else rmSync(entry)
    },
  }
  return folder as unknown as FileSystemDirectoryHandle
}

/** An empty folder that the exports of a test are written into. */
export function pickTestFolder(path = mkdtempSync(join(tmpdir(), 'tessmark-exports-'))) {
  // A path passed in by the caller is deleted after the test too.
  onTestFinished(() => rmSync(path, { recursive: true, force: true }))
  vi.stubGlobal('showDirectoryPicker', async () => openFolder(path))
  return {
    path,
    /** The texts of all files but the notes about exports. */
    look: () =>
      Object.fromEntries(
        readdirSync(path, { recursive: true, encoding: 'utf8' })
          .map(name => name.replaceAll('\\', '/'))
          .filter(name => !name.startsWith('_tessmark') && statSync(join(path, name)).isFile())
          .toSorted()
          .map(name => [name, readFileSync(join(path, name), 'utf8')]),
      ),
    change: (file: string, text: string) => {
      mkdirSync(dirname(join(path, file)), { recursive: true })
      writeFileSync(join(path, file), text)
    },
  }
}

/** Answers the program's questions, and returns the list of those that were asked. */
export function answerQuestions(answers: (title: string) => Answer) {
  const asked: string[] = []
  vi.stubGlobal('dispatchEvent', (event: CustomEvent<AskedQuestion>) => {
    const { question, answer } = event.detail
    asked.push(`${question.title} ${textOf(question.description)}`)
    answer(answers(question.title))
    // `dispatchEvent` returns false for a cancelled event, so the caller sees the question as
    // taken.
    return false
  })
  return asked
}
