/*
 * Stores the files attached to a support issue and reports what became of each. A name is cleaned
 * first, then made distinct from those already stored, and the data is found and measured before
 * anything is written. Refusals travel back as values, so the caller can record them beside the
 * successes. The set of taken names is shared by the attachments of one call and holds them in
 * lower case.
 */
import { stat } from 'node:fs/promises'
import { extname, join } from 'node:path'
import { type Payload, readPayload, readText } from '../answer.ts'
import { hasControlCharacter } from '../controlCharacters.ts'
import { isProgramFile } from '../programFiles.ts'
import type { Check } from '../securityPolicy.ts'
import { copyFileWhole, writeFileWhole } from '../writeFile.ts'

export const MAX_ATTACHMENT_COUNT = 8
/**
 * This is 10 × 1024 × 1024. A file of exactly this size is still accepted.
 */
export const MAX_ATTACHMENT_SIZE_BYTES = 10_485_760
/**
 * Applies to the trimmed name as it was sent. The stored one can be a little longer, as ".txt" or
 * a number may be added later.
 */
const LONGEST_NAME = 200

/**
 * A refusal also has a file name: the one that was sent if cleaning failed, or else the cleaned
 * one.
 */
export type AttachmentResult =
  | { ok: true; fileName: string; targetPath: string; sizeBytes: number }
  | { ok: false; fileName: string; error: string }

const refuse = (error: string) => ({ ok: false as const, error })

export function sanitizeFileName(rawName: unknown): Check<{ name: string }> {
  if (typeof rawName !== 'string' || !rawName) return refuse('Attachment name is required.')
  const trimmed = rawName.trim()
  if (!trimmed) return refuse('Attachment name cannot be empty.')
  if (trimmed.length > LONGEST_NAME) return refuse('Attachment name is too long.')
  // Separators and ".." are refused, not replaced, so "a/b.txt" fails while "log [1].txt" becomes
  // "log _1_.txt".
  if (/[\\/]|\.\./.test(trimmed) || hasControlCharacter(trimmed)) {
    return refuse('Attachment name contains invalid characters.')
  }
  const name = trimmed.replaceAll(/[^a-zA-Z0-9._ -]/g, '_').trim()
  // "." would mean the folder itself. ".." can't get this far.
  if (name === '.') return refuse('Attachment name is not usable after sanitization.')
  // A double click in the inbox must show an attached script, not run it.
  return { ok: true, name: isProgramFile(name) ? `${name}.txt` : name }
}

/** The name itself, or with a number before its extension if an earlier attachment has the same. */
function freeName(name: string, taken: ReadonlySet<string>): string {
  // "log.txt" is split into "log" and ".txt", so the second of that name becomes "log_2.txt".
  const ending = extname(name)
  const stem = name.slice(0, name.length - ending.length)
  for (let free = name, number = 2; ; number += 1) {
    // Some file systems treat "A.txt" and "a.txt" as one file, so the case is ignored.
    if (!taken.has(free.toLowerCase())) return free
    // Built from the stem each time, so a third file is "log_3.txt" and not "log_2_3.txt".
    free = `${stem}_${number}${ending}`
  }
}

/**
 * Writing is put off as a function, so the size can be judged first.
 */
type Source = Check<{ sizeBytes: number; writeTo: (path: string) => Promise<void> }>

const unlessTooLarge = (sizeBytes: number, writeTo: (path: string) => Promise<void>): Source =>
  sizeBytes > MAX_ATTACHMENT_SIZE_BYTES
    ? refuse(`Attachment exceeds ${MAX_ATTACHMENT_SIZE_BYTES} bytes.`)
    : { ok: true, sizeBytes, writeTo }

/**
 * A source path takes precedence over data sent along with it.
 */
async function findSource({ sourcePath, dataBase64 }: Payload): Promise<Source> {
  const source = readText(sourcePath)
  if (source) {
    // A failed stat gives undefined, which is refused below just like a folder or a pipe.
    const status = await stat(source).catch(() => undefined)
    if (!status?.isFile()) return refuse('Attachment source path is not accessible.')
    return unlessTooLarge(status.size, path => copyFileWhole(source, path))
  }
  // An empty text is accepted and stored as an empty file.
  if (typeof dataBase64 !== 'string') return refuse('No attachment data provided.')
  const bytes = Buffer.from(dataBase64, 'base64')
  return unlessTooLarge(bytes.length, path => writeFileWhole(path, bytes))
}

async function writeAttachment(
  folder: string,
  attachment: Payload,
  taken: ReadonlySet<string>,
): Promise<AttachmentResult> {
  const cleaned = sanitizeFileName(attachment.fileName)
  if (!cleaned.ok) return { ...cleaned, fileName: readText(attachment.fileName) }
  const fileName = freeName(cleaned.name, taken)
  const source = await findSource(attachment)
  if (!source.ok) return { ...source, fileName }

  const targetPath = join(folder, fileName)
  await source.writeTo(targetPath)
  return { ok: true, fileName, targetPath, sizeBytes: source.sizeBytes }
}

/** Stores the attachments one after the other. A refused one is noted in the results; a failed write ends the work. */
export async function writeAttachments(folder: string, attachments: readonly unknown[]): Promise<AttachmentResult[]> {
  // Nothing is stored in this case, not even the first eight.
  if (attachments.length > MAX_ATTACHMENT_COUNT) {
    return [{ fileName: '(all)', ...refuse(`Too many attachments. Maximum is ${MAX_ATTACHMENT_COUNT}.`) }]
  }
  const results: AttachmentResult[] = []
  const taken = new Set<string>()
  for (const attachment of attachments) {
    const result = await writeAttachment(folder, readPayload(attachment), taken)
    // Only stored files take up a name, so a refused one doesn't force a number on the next.
    if (result.ok) taken.add(result.fileName.toLowerCase())
    results.push(result)
  }
  return results
}
