import { DEPLOY_RUN } from '../processes/killProcess.ts'
import { ProcessBox } from '../processes/ProcessBox.tsx'
import type { OutputPiece } from '../processes/processRecords.ts'
import { useProcessMonitor } from '../processes/processStore.ts'

/** Removes the report at the end of a script's output: it is JSON, and the page shows it in words. */
function withoutReport(output: readonly OutputPiece[]): readonly OutputPiece[] {
  const at = output.findLastIndex(({ type, text }) => type === 'stdout' && text.includes('\n{'))
  if (at < 0) return output
  return output.slice(0, at + 1).map((piece, index) => {
    if (index < at) return piece
    return { ...piece, text: piece.text.slice(0, piece.text.lastIndexOf('\n{')) }
  })
}

/** The output of the latest run with this name. Only a deploy has a Stop button: the host stops no other run. */
export function RunOutput({ name }: { name: string }) {
  const run = useProcessMonitor().findLast(process => process.name === name)
  if (!run) return null
  const shown = run.running ? run : { ...run, output: withoutReport(run.output) }
  return <ProcessBox process={shown} canStop={name === DEPLOY_RUN} />
}
