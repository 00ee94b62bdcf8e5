const OLDEST_NODE = [20, 19]

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  const [oldestMajor, oldestMinor] = OLDEST_NODE
  if (major > oldestMajor || (major === oldestMajor && minor >= oldestMinor)) return
  throw new Error(`Tessmark needs Node ${OLDEST_NODE.join('.')} or later; this is ${process.versions.node}.`)
}

/**
 * The packages and the build, where they are missing or old. From then on the project's folder is the working folder,
 * wherever the script was started.
 */
export async function setUpBuild() {
  checkNode()
  const { ROOT, buildWhenStale } = await import('./build.mjs')
  process.chdir(ROOT)
  const { installPackagesWhenStale } = await import('./packages.mjs')
  installPackagesWhenStale()
  await buildWhenStale()
}

/** Everything that a fresh clone lacks to run: packages, the build, a browser. Quick when nothing is missing. */
export async function setUp() {
  await setUpBuild()
  const { installBrowserWhenMissing } = await import('./browser.mjs')
  await installBrowserWhenMissing()
}

/** Runs a script's work; a failure becomes one sentence and an exit code. */
export function runScript(work) {
  work().catch(error => {
    console.error(error instanceof Error ? error.message : error)
    process.exit(1)
  })
}
