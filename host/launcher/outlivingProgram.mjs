import { spawn } from 'node:child_process'

/**
 * Stands between the host and a Windows program that must go on when the host ends. Windows ends a host's children with
 * it, except those without a console, whose own children would then each open one. This one has none and needs none;
 * the program that it starts gets a hidden one. It reads on when nobody listens any more, so that nothing stands still.
 */
const [koffiAddress, jobName, program, ...args] = process.argv.slice(1)

const THIS_PROCESS = -1

/**
 * Puts this process, and with it everything that the program will start, into a job that Windows can end as a whole.
 * The job's name is gone when this process ends.
 */
async function enterJob() {
  const { default: koffi } = await import(koffiAddress)
  const kernel = koffi.load('kernel32.dll')
  const createJob = kernel.func('intptr_t __stdcall CreateJobObjectW(void *security, str16 name)')
  const assign = kernel.func('int __stdcall AssignProcessToJobObject(intptr_t job, intptr_t process)')
  const close = kernel.func('int __stdcall CloseHandle(intptr_t handle)')
  const job = createJob(null, jobName)
  // Nobody must find a job that holds nothing.
  if (!assign(job, THIS_PROCESS)) close(job)
}
// The program runs without a job too. Whoever ends it then looks for what it has started.
await enterJob().catch(() => undefined)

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
