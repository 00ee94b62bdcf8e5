import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import copyBuild from '#e2e/copyBuild.ts'
import { loadIntoPage } from '#e2e/pageModule.ts'
import { makeFolder, type Program, startProgram } from '#e2e/program.ts'
import { exactly, type Figure, sideBySide } from './figure.ts'

const RUNS = 5
const SPLASH_MS = 4000
const LIBRARY = 'dist/src/reference-data/library/entries.json'
const FILES = 20_000

/** Resolves with the time from `start` until the page shows the text, painted. */
const UNTIL_SHOWN = `(text, start) => new Promise(resolve => {
  const look = () => {
    const main = document.querySelector('main')
    const isThere = main?.checkVisibility() && main.textContent.includes(text)
    requestAnimationFrame(() => (isThere ? setTimeout(() => resolve(performance.now() - start)) : look()))
  }
  look()
})`

const timeToOpen = ({ page }: Program, route: string, text: string) =>
  page.evaluate<number>(`location.hash = '${route}', (${UNTIL_SHOWN})('${text}', performance.now())`)

async function withProgram<T>(work: (program: Program) => Promise<T>): Promise<T> {
  const folder = makeFolder()
  const program = await startProgram(folder)
  try {
    await program.pastSplash()
    return await work(program)
  } finally {
    await program.stop()
    rmSync(folder, { recursive: true, force: true })
  }
}

type Measurement = (program: Program) => Promise<number>

/** Measures in a program whose store holds a large made-up project. */
const withFullProject = (ours: Measurement, limit: Measurement) => () =>
  withProgram(async program => {
    await loadIntoPage(program.page, 'bench/fullProject.ts', 'project')
    await program.page.evaluate('project.fillStore()')
    return sideBySide(
      RUNS,
      () => ours(program),
      () => limit(program),
    )
  })

async function start({ page }: Program) {
  await page.reload()
  // The browser may paint the page only after it has loaded.
  await page.waitForFunction(() => performance.getEntriesByType('paint').length > 0)
  return page.evaluate<number>(
    `(${UNTIL_SHOWN})('200 tracked entries', performance.getEntriesByType('paint')[0].startTime)`,
  )
}

async function openHome(program: Program) {
  await timeToOpen(program, '/Settings', 'Export Project JSON')
  return timeToOpen(program, '/Home', '200 tracked entries')
}

let edits = 100

/** The browser is busy with the last write for about this long. */
const REST_MS = 500

async function save({ page }: Program) {
  await page.waitForTimeout(REST_MS)
  return page.evaluate<number>(
    `(start => { project.saveEdit(50, ${++edits}); return performance.now() - start })(performance.now())`,
  )
}

/** All versions are one stored text, which each save writes anew. This only writes it, then restores it. */
async function writeVersions({ page }: Program) {
  await page.waitForTimeout(REST_MS)
  return page.evaluate<number>(`((key, text, start) => {
    localStorage.setItem(key, text + ' ')
    const time = performance.now() - start
    localStorage.setItem(key, text)
    return time
  })('sqlite_fallback_versions', localStorage.getItem('sqlite_fallback_versions'), performance.now())`)
}

/** Runs the work on a copy of the build whose library has as many files as a whole game. */
async function withLargeLibrary<T>(work: () => Promise<T>): Promise<T> {
  const removeCopy = copyBuild()
  try {
    const file = join(process.env.TESSMARK_TEST_BUILD ?? '', LIBRARY)
    const entries: { id: string }[] = JSON.parse(readFileSync(file, 'utf8'))
    const more = Array.from({ length: FILES }, (_, index) => {
      const entry = entries[index % entries.length]
      return { ...entry, id: `${entry?.id}-${index}` }
    })
    writeFileSync(file, JSON.stringify(more))
    return await work()
  } finally {
    delete process.env.TESSMARK_TEST_BUILD
    removeCopy()
  }
}

/** Opens the library in a page that has just started, since a second opening has the files in memory. */
async function openLibrary(program: Program) {
  await program.goTo('/Home')
  await program.page.reload()
  await program.pastSplash()
  return timeToOpen(program, '/ReferenceLibrary', 'Reference File Browser')
}

export default [
  {
    name: 'start with a full project, to the four seconds of the splash',
    unit: 'ms',
    aim: 1.05,
    measure: withFullProject(start, exactly(SPLASH_MS)),
  },
  {
    name: 'the main page with a full project, to a tenth of a second',
    unit: 'ms',
    aim: 1,
    measure: withFullProject(openHome, exactly(100)),
  },
  {
    name: 'save a large powerset in a full project, to writing the versions',
    unit: 'ms',
    aim: 2,
    measure: withFullProject(save, writeVersions),
  },
  {
    name: 'the library of 20,000 files, to a second',
    unit: 'ms',
    aim: 1,
    measure: () =>
      withLargeLibrary(() => withProgram(program => sideBySide(RUNS, () => openLibrary(program), exactly(1000)))),
  },
] satisfies Figure[]
