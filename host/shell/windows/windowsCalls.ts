/*
 * Carries out a single request in a process of its own: the request comes in as JSON in an
 * argument, and the answer leaves as JSON on standard output.
 */
import type { WindowsAnswer, WindowsRequest } from './askWindows.ts'
import { drawSharply } from './drawSharply.ts'

/**
 * Carries out a request of `askWindows.ts`, which alone starts this process and passes the request as its one argument.
 */
async function carryOut(request: WindowsRequest): Promise<string | null> {
  // This must come before any window is made, or that window could still be enlarged.
  drawSharply()
  // Each module is imported only when its request needs it, since importing it loads system
  // libraries.
  switch (request.kind) {
    case 'open':
      return (await import('./openTarget.ts')).openTarget(request.target)
    case 'message':
      return (await import('./showMessage.ts')).showMessage(request.text)
    case 'listJob':
      return (await import('./jobs.ts')).listJob(request.job)
    case 'endJob':
      return (await import('./jobs.ts')).endJob(request.job)
    case 'folder':
    case 'file':
      return (await import('./openDialog.ts')).showOpenDialog(request)
  }
}

/**
 * A failure becomes an answer as well, with its message under `error`.
 */
const answer: WindowsAnswer = await carryOut(JSON.parse(process.argv[2] ?? '')).then(
  text => ({ text }),
  (error: unknown) => ({ error: error instanceof Error ? error.message : String(error) }),
)
process.stdout.write(JSON.stringify(answer))
