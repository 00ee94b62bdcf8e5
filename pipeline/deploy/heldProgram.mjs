import { spawn } from 'node:child_process'

/** What shells answer for a program that isn't there. */
const NOT_STARTED = 127

/**
 * Stands between a deploy and its binner, and starts that at a word from the deploy, once the server's lock names this
 * process. When the deploy ends before, so does this. So whoever finds the lock knows of every binner that is at work.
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
