import { spawn } from 'node:child_process'
import { join } from 'node:path'
import type { DialogRequest } from '../dialogCommands.ts'
import { runProgram } from '../runProgram.ts'

export type WindowsRequest =
  | DialogRequest
  | { kind: 'open'; target: string }
  | { kind: 'message'; text: string }
  | { kind: 'listJob' | 'endJob'; job: string }

export type WindowsAnswer = { text: string | null } | { error: string }

function readAnswer(output: string): WindowsAnswer {
  const answer: unknown = JSON.parse(output)
  if (typeof answer === 'object' && answer !== null) {
    if ('error' in answer && typeof answer.error === 'string') return { error: answer.error }
    if ('text' in answer && typeof answer.text === 'string') return { text: answer.text }
  }
  return { text: null }
}

const argumentsFor = (request: WindowsRequest) => [
  join(import.meta.dirname, 'windowsCalls.mjs'),
  JSON.stringify(request),
]

/**
 * Asks Windows itself, from a short process of its own: a dialog there blocks the process that shows it, and a fault
 * in a native call would end it. It is not hidden as the host is, or its dialog would be hidden too.
 */
export async function askWindows(request: WindowsRequest): Promise<string | null> {
  const { exitCode, output, errors } = await runProgram(process.execPath, argumentsFor(request), { windowsHide: false })
  if (exitCode !== 0) throw new Error(`Windows did not answer: ${errors.trim() || `exit code ${exitCode}`}`)
  const answer = readAnswer(output)
  if ('error' in answer) throw new Error(answer.error)
  return answer.text
}

/** Shows a message that stays open when this program ends: one that waited for its reader would block later starts. */
export function leaveMessage(text: string): void {
  const child = spawn(process.execPath, argumentsFor({ kind: 'message', text }), { detached: true, stdio: 'ignore' })
  child.on('error', error => console.error('[DEBUG_LOG] A message could not be shown:', error))
  child.unref()
}
