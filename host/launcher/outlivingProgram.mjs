import { spawn } from 'node:child_process'

/**
 * Stands between the host and a Windows program that must go on when the host ends. Windows ends a host's children with
 * it, except those without a console, whose own children would then each open one. This one has none and needs none;
 * the program that it starts gets a hidden one. It reads on when nobody listens any more, so that nothing stands still.
 */
const [program, ...args] = process.argv.slice(1)
const child = spawn(program, args, { windowsHide: true, windowsVerbatimArguments: true })

for (const name of ['stdout', 'stderr']) {
  const [from, to] = [child[name], process[name]]
  let isHeard = true
  to.on('error', () => {
    isHeard = false
    from.resume()
  })
  from.on('data', piece => {
    if (!isHeard || to.write(piece)) return
    from.pause()
    to.once('drain', () => from.resume())
  })
}
child.on('error', error => process.stderr.write(`Error: ${error.message}\n`))
child.on('close', code => (process.exitCode = code ?? 1))
