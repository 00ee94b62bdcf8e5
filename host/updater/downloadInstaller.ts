import { createHash } from 'node:crypto'
import { createWriteStream } from 'node:fs'
import { mkdir, readFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { pipeline } from 'node:stream/promises'
import type { UpdaterState } from '#bridge/updaterChannels.ts'
import { replaceInTurn } from '../writeFile.ts'
import { type Release, ask } from './releases.ts'

type Installer = Release['installer']
type Progress = NonNullable<UpdaterState['progress']>

const DAMAGED = 'The downloaded update is damaged. Download it again.'

async function* unbroken(pieces: AsyncIterable<Uint8Array>) {
  try {
    yield* pieces
  } catch (cause) {
    throw new Error('The download broke off. Try it again.', { cause })
  }
}

/** Passes the pieces on, and throws at the end if their size or checksum isn't the one in the release. */
async function* checked(
  pieces: AsyncIterable<Uint8Array>,
  { size, sha512 }: Installer,
  tell: (next: Progress) => void,
) {
  const hash = createHash('sha512')
  let transferred = 0
  let told = -1
  for await (const piece of pieces) {
    transferred += piece.length
    if (transferred > size) break
    hash.update(piece)
    yield piece
    const percent = Math.floor((transferred / size) * 100)
    if (percent > told) tell({ percent, transferred, total: size })
    told = percent
  }
  if (transferred !== size || hash.digest('base64') !== sha512) throw new Error(DAMAGED)
}

/** Downloads an installer. Only a complete and undamaged one is ever stored at `path`. */
export async function downloadInstaller(installer: Installer, path: string, tell: (next: Progress) => void) {
  const { body } = await ask(installer.address)
  if (!body) throw new Error(DAMAGED)
  await mkdir(dirname(path), { recursive: true })
  await replaceInTurn(path, beside =>
    pipeline(checked(unbroken(body), installer, tell), createWriteStream(beside, { flags: 'wx', flush: true })),
  )
}

/** Checks the installer again before it is started, since any amount of time may have passed since its download. */
export async function checkInstaller({ sha512 }: Installer, path: string): Promise<void> {
  const hash = createHash('sha512').update(await readFile(path))
  if (hash.digest('base64') !== sha512) throw new Error(DAMAGED)
}
