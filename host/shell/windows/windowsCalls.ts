import type { WindowsAnswer, WindowsRequest } from './askWindows.ts'

/** The short process behind `askWindows`, which is its only caller: the request comes as its one argument. */
async function carryOut(request: WindowsRequest): Promise<WindowsAnswer> {
  if (request.kind === 'open') return { text: (await import('./openTarget.ts')).openTarget(request.target) }
  return { text: (await import('./openDialog.ts')).showOpenDialog(request) }
}

const answer = await carryOut(JSON.parse(process.argv[2] ?? '')).catch((error: unknown): WindowsAnswer => ({
  error: error instanceof Error ? error.message : String(error),
}))
process.stdout.write(JSON.stringify(answer))
