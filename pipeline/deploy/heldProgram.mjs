import { spawn } from 'node:child_process'

/** The exit code of shells for a program that doesn't exist. */
const NOT_STARTED = 127

/**
 * Starts the binner for a deploy, once the deploy says so. By then the server's lock names this process, so no binner
 * runs without a lock. If the deploy ends before that, this process ends too.
 */
const [verbatim, program, ...args] = process.argv.slice(1)

process.stdin.once('data', () => {
  const child = spawn(program, args, {
    stdio: ['ignore', 'inherit', 'inherit'],
    windowsHide: true,
    windowsVerbatimArguments: verbatim === 'true',
  })
  child.on('error', () => process.exit(NOT_STARTED))
  child.on('exit', (code, signal) => (signal ? process.kill(process.pid, signal) : process.exit(code)))
})
