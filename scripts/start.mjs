/*
 * Brings the setup up to date, then starts the host, either in this process or, with `--dev`, as a
 * child beside a Vite server.
 */
import { spawn } from 'node:child_process'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { ROOT } from './build.mjs'
import { runScript, setUp } from './setup.mjs'

const HOST = join(ROOT, 'build', 'host', 'main.mjs')

/** The page from a server that follows every change; it ends with the window. */
async function startForDevelopment() {
  const { createServer } = await import('vite')
  const server = await createServer({ root: ROOT, server: { host: '127.0.0.1' } })
  await server.listen()
  // The server knows its address only once it listens.
  const env = { ...process.env, TESSMARK_DEV_ADDRESS: server.resolvedUrls?.local[0] }
  // A child that a signal ended has no exit code, which counts as 1.
  spawn(process.execPath, [HOST], { env, stdio: 'inherit' }).on('exit', code => process.exit(code ?? 1))
}

runScript(async () => {
  await setUp()
  if (process.argv.includes('--dev')) await startForDevelopment()
  else await import(pathToFileURL(HOST).href)
})
