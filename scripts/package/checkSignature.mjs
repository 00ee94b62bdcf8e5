import { spawnSync } from 'node:child_process'
import { join } from 'node:path'

const SIGNER = '/O=OpenJS Foundation/CN=OpenJS Foundation'

/** Microsoft's root for such signatures. It is on every Windows, and among no Linux system's certificates. */
const ROOT_CERTIFICATE = join(import.meta.dirname, 'microsoft-root.pem')

/** Node's own signature must be whole: with it, Windows and virus scanners know the program that runs. */
export function checkSignature(program) {
  // Lists of withdrawn certificates lie on a server that a build machine may not reach.
  const certificates = ['-CAfile', ROOT_CERTIFICATE, '-TSA-CAfile', ROOT_CERTIFICATE, '-ignore-crl']
  const { status, stdout } = spawnSync('osslsigncode', ['verify', ...certificates, '-in', program], {
    encoding: 'utf8',
  })
  if (status !== 0 || !stdout.includes(SIGNER))
    throw new Error(`${program} does not bear the signature of Node's makers.`)
}
