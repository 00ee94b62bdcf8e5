import { type SpawnOptions, spawn } from 'node:child_process'
import { letProgramEnd } from '../letProgramEnd.ts'

export interface Ended {
  exitCode: number | null
  output: string
  errors: string
}

/**
 * Runs a small helper program to its end. It also ends with Tessmark, so that no dialog outlives the window. Throws
 * when it can't be started.
 */
export const runProgram = (program: string, args: readonly string[], options: SpawnOptions = {}) =>
  new Promise<Ended>((resolve, reject) => {
    const child = spawn(program, args, { stdio: ['ignore', 'pipe', 'pipe'], windowsHide: true, ...options })
    const output: Buffer[] = []
    const errors: Buffer[] = []
    child.stdout?.on('data', piece => output.push(piece))
    child.stderr?.on('data', piece => errors.push(piece))
    const endToo = () => child.kill()
    process.once('exit', endToo)
    letProgramEnd(child)

    child.once('error', reject)
    child.once('close', exitCode => {
      process.off('exit', endToo)
      resolve({ exitCode, output: Buffer.concat(output).toString(), errors: Buffer.concat(errors).toString() })
    })
  })
