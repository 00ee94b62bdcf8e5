import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { basename, join } from 'node:path'

/** Serves a packed release on this machine, for as long as the work takes. `change` may alter each file. */
export async function withFeed(folder, work, change = bytes => bytes) {
  const { path: installer } = JSON.parse(readFileSync(join(folder, 'latest.yml'), 'utf8'))
  const server = createServer(({ url, headers }, response) => {
    const name = basename(url.replace(/\?.*/, ''))
    const assets = ['latest.yml', 'latest.yml.sig', installer].map(file => ({
      name: file,
      browser_download_url: `http://${headers.host}/${file}`,
    }))
    if (name === 'releases') response.end(JSON.stringify([{ assets }]))
    else response.end(change(readFileSync(join(folder, name)), name))
  })
  await new Promise(resolve => server.listen(0, '127.0.0.1', resolve))
  try {
    return await work(`http://127.0.0.1:${server.address().port}`)
  } finally {
    server.close()
  }
}
