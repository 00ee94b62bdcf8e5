import { type SpawnOptions, spawn } from 'node:child_process'

export interface Ended {
  exitCode: number | null
  output: string
  errors: string
}

/** Runs a small helper program to its end. Throws when it can't be started. */
export const runProgram = (program: string, args: readonly string[], options: SpawnOptions = {}) =>
  new Promise<Ended>((resolve, reject) => {
    const child = spawn(program, args, { ...options, stdio: ['ignore', 'pipe', 'pipe'], windowsHide: true })
    const output: Buffer[] = []
    const errors: Buffer[] = []
    child.stdout?.on('data', piece => output.push(piece))
    child.stderr?.on('data', piece => errors.push(piece))
    child.once('error', reject)
    child.once('close', exitCode =>
      resolve({ exitCode, output: Buffer.concat(output).toString(), errors: Buffer.concat(errors).toString() }),
    )
  })
