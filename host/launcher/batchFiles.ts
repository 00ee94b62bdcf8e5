import { access } from 'node:fs/promises'
import { dirname, parse } from 'node:path'
import { type Payload, answer, messageOf, readText, requireText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import { validateLauncherArgs } from '../launcherPolicy.ts'
import type { HostServices } from '../services.ts'
import { followChild } from './childOutput.ts'
import { openWithSystem } from './openWithSystem.ts'
import type { ProcessName, Processes } from './processes.ts'
import { spawnOutliving } from './spawnOutliving.ts'

/**
 * Starts a batch file. `cmd /s` removes the outermost quotes and reads the rest as typed, so the path has quotes of its
 * own. It is passed verbatim: with the usual quoting, a blank, a bracket or an `&` in a folder's name would be read as
 * syntax.
 */
function startInterpreter(path: string, args: readonly string[]) {
  const command = [`"${path}"`, ...args].join(' ')
  return spawnOutliving('cmd.exe', ['/d', '/s', '/c', `"${command}"`], dirname(path))
}

/** Starts a batch file and returns at once. Everything after the start is reported by events. */
function startBatchFile(processes: Processes, named: ProcessName, args: readonly string[]): void {
  const child = startInterpreter(named.path, args)
  const report = processes.track(named)
  report.started(child)
  followChild(child, chunk => report.output({ ...chunk, timestamp: Date.now() })).then(
    code => void report.exited(code),
    error => {
      const text = `Error: ${messageOf(error, 'cmd.exe did not start.')}\n`
      void processes.show(named).output({ type: 'stderr', text })
    },
  )
}

export function batchFileHandlers(services: HostServices, processes: Processes) {
  const { security } = services

  function checkedArgs(rawArgs: unknown, path: string): string[] {
    const check = validateLauncherArgs(rawArgs)
    return granted(check.ok ? check : security.denySecurityOperation('run-batch-file-args', path, check.error)).args
  }

  async function runBatchFile(payload: Payload) {
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = requireText(readText(payload.path), 'Batch file path is required.')
    const script = security.validateLauncherScriptPath(sent)
    const { path, extension } = granted(
      script.ok ? script : security.denySecurityOperation('run-batch-file', sent, script.error),
    )
    const args = checkedArgs(payload.args ?? undefined, path)
    await access(path)

    const named = { id: processes.startTime(), name: parse(path).name, path }
    if (extension === '.lnk') {
      await openWithSystem(services, path)
      processes.openedShortcut(named)
    } else {
      startBatchFile(processes, named, args)
    }
    return { processId: named.id }
  }

  return { 'launcher:run-batch-file': answer(runBatchFile, 'Unable to launch batch file.') }
}
