import { createPrivateKey, createPublicKey } from 'node:crypto'

/** The publisher's private key, as the text of its PEM file. */
const KEY_SETTING = 'TESSMARK_RELEASE_KEY'

/** The half of a key that programs check releases with, as it stands in the package description. */
export const publicHalf = key => createPublicKey(key).export({ type: 'spki', format: 'der' }).toString('base64')

function parseKey(text) {
  try {
    const key = createPrivateKey(text)
    if (key.asymmetricKeyType === 'ed25519') return key
  } catch {
    // Told below: the system's own words could hold a piece of the key.
  }
  throw new Error(`${KEY_SETTING} holds no Ed25519 private key in PEM form.`)
}

/** The key to sign a release with; undefined when the publisher has named none. */
export function readReleaseKey({ releaseKey }) {
  const text = process.env[KEY_SETTING]
  if (!text) return undefined
  const key = parseKey(text)
  if (publicHalf(key) === releaseKey) return key
  throw new Error(
    releaseKey
      ? `The key in ${KEY_SETTING} is not the one that "releaseKey" in package.json belongs to. Installed programs would refuse this release.`
      : `Before the first release, write this under "tessmark" in package.json: "releaseKey": "${publicHalf(key)}"`,
  )
}
