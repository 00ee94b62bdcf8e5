import { existsSync, mkdirSync, readFileSync, readdirSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

/** Spelled so that a Node that is too old gets as far as being told so. */
export const ROOT = fileURLToPath(new URL('..', import.meta.url))

/** Whoever asks for no other flavor gets the program that everybody gets. */
process.env.APP_FLAVOR ??= 'public'

const SOURCES = [
  'bridge',
  'host',
  'ui',
  'pipeline',
  'src',
  'index.html',
  'package.json',
  'package-lock.json',
  'vite.config.ts',
  'vite.host.config.ts',
  'vite.bridge.config.ts',
  'vite.pipeline.config.ts',
]
/** Build folders with their configurations, and a file of the last one. Each is made aside and then moved into place, whole. */
const TARGETS = [
  { folder: 'dist', last: 'index.html', configs: ['vite.config.ts'] },
  { folder: 'build/host', last: 'page.js', configs: ['vite.host.config.ts', 'vite.bridge.config.ts'] },
  {
    folder: 'Tessmark Merge Tool/dist',
    last: 'tools/merge/pipeline-cli.js',
    configs: ['vite.pipeline.config.ts'],
  },
]
/** Beside each build: the packages that went into it, with their licences. */
export const LICENCES_FILE = 'licences.json'
const STAMP = join(ROOT, 'build', 'stamp.json')
const LOCK = join(ROOT, 'build', 'lock')

const isTest = name => /\.test\.tsx?$/.test(name)

/** The latest change below a path. A folder's own time tells of files that were removed. */
function latestChange(path) {
  const stat = statSync(path)
  if (!stat.isDirectory()) return stat.mtimeMs
  const inside = readdirSync(path).filter(name => !isTest(name))
  return inside.reduce((latest, name) => Math.max(latest, latestChange(join(path, name))), stat.mtimeMs)
}

const currentStamp = () => ({
  change: Math.max(...SOURCES.map(name => latestChange(join(ROOT, name)))),
  flavor: process.env.APP_FLAVOR,
})

function builtFrom() {
  try {
    return JSON.parse(readFileSync(STAMP, 'utf8'))
  } catch {
    return {}
  }
}

function isFresh(stamp) {
  const built = builtFrom()
  const complete = TARGETS.every(({ folder, last }) => existsSync(join(ROOT, folder, last)))
  return complete && built.change === stamp.change && built.flavor === stamp.flavor
}

const isRunning = pid => {
  try {
    process.kill(pid, 0)
    return true
  } catch {
    return false
  }
}

function takeLock() {
  try {
    mkdirSync(dirname(LOCK), { recursive: true })
    writeFileSync(LOCK, String(process.pid), { flag: 'wx' })
    return true
  } catch (error) {
    if (error.code === 'EEXIST') return false
    throw new Error(`Tessmark must be built, and its folder can't be written to: ${ROOT}`, { cause: error })
  }
}

/** Two starts at once must not build over each other. */
async function withLock(work) {
  while (!takeLock()) {
    const holder = Number(existsSync(LOCK) && readFileSync(LOCK, 'utf8'))
    if (holder && !isRunning(holder)) rmSync(LOCK, { force: true })
    await wait(100)
  }
  try {
    return await work()
  } finally {
    rmSync(LOCK, { force: true })
  }
}

async function makeTarget({ folder, configs }) {
  const { build } = await import('vite')
  const aside = join(ROOT, 'build', 'next', folder)
  for (const config of configs) {
    const isFirst = config === configs[0]
    const into = { outDir: aside, emptyOutDir: isFirst, license: isFirst && { fileName: LICENCES_FILE } }
    await build({ root: ROOT, configFile: join(ROOT, config), logLevel: 'warn', build: into })
  }
  return { made: aside, place: join(ROOT, folder) }
}

/** Virus scanners look into fresh files, and Windows renames no folder while they do. */
async function move(from, to, triesLeft = 100) {
  try {
    renameSync(from, to)
  } catch (error) {
    if (!['EPERM', 'EACCES', 'EBUSY'].includes(error.code) || triesLeft === 0) throw error
    await wait(50)
    await move(from, to, triesLeft - 1)
  }
}

const remove = folder => rmSync(folder, { recursive: true, force: true, maxRetries: 10 })

async function putInPlace({ made, place }) {
  const old = `${made}.old`
  remove(old)
  if (existsSync(place)) await move(place, old)
  await move(made, place)
  remove(old)
}

/** Builds everything when its sources have changed since the last time. */
export async function buildWhenStale() {
  // Whoever may only read the folder can still start what has been built in it.
  if (isFresh(currentStamp())) return
  await withLock(async () => {
    const stamp = currentStamp()
    if (isFresh(stamp)) return
    console.log('Building Tessmark...')
    const made = await Promise.all(TARGETS.map(makeTarget))
    for (const one of made) await putInPlace(one)
    writeFileSync(STAMP, JSON.stringify(stamp))
  })
}

if (process.argv[1] === import.meta.filename) await buildWhenStale()
