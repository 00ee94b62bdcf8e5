import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { runScript, setUp } from './setup.mjs'

/** The page from a server that follows every change; the window opens with the developer tools. */
async function serveForDevelopment(root) {
  const { createServer } = await import('vite')
  const server = await createServer({ root, server: { host: '127.0.0.1' } })
  await server.listen()
  process.env.TESSMARK_DEV_ADDRESS = server.resolvedUrls?.local[0]
}

runScript(async () => {
  await setUp()
  const root = join(import.meta.dirname, '..')
  process.chdir(root)
  if (process.argv.includes('--dev')) await serveForDevelopment(root)
  await import(pathToFileURL(join(root, 'build', 'host', 'main.mjs')).href)
})
