/*
 * Shows one started program: its state, its controls and, where it can be captured, its output.
 * All of it is read from the record passed in, so the box changes when the parent passes a newer
 * record. Stopping goes to the host through killProcess, while clearing is left to the parent.
 */
import { useMutation } from '@tanstack/react-query'
import { Square, X } from 'lucide-react'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { killProcess } from './killProcess.ts'
import { ProcessOutput } from './ProcessOutput.tsx'
import type { ProcessRecord } from './processRecords.ts'

interface ProcessBoxProps {
  process: ProcessRecord
  /**
   * Allows the Stop button, which still appears only while the program runs.
   */
  canStop?: boolean
  /** Removes the program from the list, even while it runs. */
  onClear?: () => void
}

export const ProcessBox = ({ process, canStop = true, onClear }: ProcessBoxProps) => {
  const stop = useMutation({ mutationFn: killProcess })
  // The exit code can be missing after the end. The pill then says "Stopped" instead of, say,
  // "Exit: 3", and only 0 counts as success.
  const { name, path, running, canCapture, exitCode, output } = process
  // A running program gets its output box at once, with a waiting text while it is silent. After
  // the end, a box with nothing but blank text, such as a single line break, is left out.
  const saysSomething = running || output.some(({ text }) => text.trim() !== '')
  return (
    <article aria-label={name} className="grid gap-2 rounded-xl border border-line p-3">
      <header className="tm-row">
        <span
          aria-hidden
          className={`size-2 rounded-full ${running ? 'bg-success motion-safe:animate-pulse' : 'bg-muted'}`}
        />
        <h3 className="font-semibold" title={path}>
          {name}
        </h3>
        {!running && (
          <StatusPill variant={exitCode === 0 ? 'success' : 'error'}>
            {exitCode == null ? 'Stopped' : `Exit: ${exitCode}`}
          </StatusPill>
        )}
        {!canCapture && <StatusPill>Output not available</StatusPill>}
        <div className="tm-row ml-auto">
          {running && canStop && (
            <WorkButton size="small" icon={Square} working={stop.isPending} onClick={() => stop.mutate(process)}>
              Stop
            </WorkButton>
          )}
          {onClear && (
            <IconButton label={`Clear ${name}`} size="small" onClick={onClear}>
              <X aria-hidden />
            </IconButton>
          )}
        </div>
      </header>
      {canCapture && saysSomething && <ProcessOutput process={process} />}
    </article>
  )
}
