import { spawnSync } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { ROOT } from './build.mjs'
import { runScript, setUp } from './setup.mjs'

const RESULTS = join(ROOT, 'build', 'test-results')

const readVitest = ({ numPassedTests, numFailedTests }) => ({ passed: numPassedTests, failed: numFailedTests })
const readPlaywright = ({ stats }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected })

/** `args` come from the command line: names of test files, or options of the runner. */
const RUNNERS = {
  unit: {
    script: 'node_modules/vitest/vitest.mjs',
    args: file => ['run', '--reporter=default', '--reporter=json', `--outputFile.json=${file}`],
    read: readVitest,
    // The build that came first has left "production" there, in which development's own checks are off.
    env: { NODE_ENV: 'test' },
  },
  e2e: {
    script: 'node_modules/@playwright/test/cli.js',
    args: () => ['test'],
    read: readPlaywright,
  },
}

/** A run that ends badly counts as a failure, also when it names no failed test. */
function run(name, moreArgs) {
  const { script, args, read, env } = RUNNERS[name]
  const file = join(RESULTS, `${name}.json`)
  const { status } = spawnSync(process.execPath, [join(ROOT, script), ...args(file), ...moreArgs], {
    cwd: ROOT,
    stdio: 'inherit',
    env: { ...process.env, PLAYWRIGHT_JSON_OUTPUT_NAME: file, ...env },
  })
  const { passed, failed } = readResults(file, read)
  return { passed, failed: status === 0 ? failed : Math.max(failed, 1) }
}

function readResults(file, read) {
  try {
    return read(JSON.parse(readFileSync(file, 'utf8')))
  } catch {
    return { passed: 0, failed: 1 }
  }
}

runScript(async () => {
  await setUp()
  rmSync(RESULTS, { recursive: true, force: true })
  mkdirSync(RESULTS, { recursive: true })

  const args = process.argv.slice(2)
  const onlyE2e = args.includes('--e2e')
  const moreArgs = args.filter(arg => arg !== '--e2e')
  const results = (onlyE2e ? ['e2e'] : ['unit', 'e2e']).map(name => run(name, moreArgs))

  const sum = field => results.reduce((total, result) => total + result[field], 0)
  console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`)
  process.exitCode = sum('failed') > 0 ? 1 : 0
})
