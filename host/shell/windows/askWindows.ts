import { join } from 'node:path'
import type { DialogRequest } from '../dialogCommands.ts'
import { runProgram } from '../runProgram.ts'

export type WindowsRequest = DialogRequest | { kind: 'open'; target: string }

export type WindowsAnswer = { text: string | null } | { error: string }

function readAnswer(output: string): WindowsAnswer {
  const answer: unknown = JSON.parse(output)
  if (typeof answer === 'object' && answer !== null) {
    if ('error' in answer && typeof answer.error === 'string') return { error: answer.error }
    if ('text' in answer && typeof answer.text === 'string') return { text: answer.text }
  }
  return { text: null }
}

/**
 * Asks Windows itself, from a short process of its own: a dialog there blocks the process that shows it, and a fault
 * in a native call would end it.
 */
export async function askWindows(request: WindowsRequest): Promise<string | null> {
  const script = join(import.meta.dirname, 'windowsCalls.mjs')
  const { exitCode, output, errors } = await runProgram(process.execPath, [script, JSON.stringify(request)])
  if (exitCode !== 0) throw new Error(`Windows did not answer: ${errors.trim() || `exit code ${exitCode}`}`)
  const answer = readAnswer(output)
  if ('error' in answer) throw new Error(answer.error)
  return answer.text
}
