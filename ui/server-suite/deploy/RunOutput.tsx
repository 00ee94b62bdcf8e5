import { ProcessBox } from '../processes/ProcessBox.tsx'
import type { OutputPiece } from '../processes/processRecords.ts'
import { useProcessMonitor } from '../processes/processStore.ts'

/** A script ends with its report on a line of its own, which the page tells in words. */
function withoutReport(output: readonly OutputPiece[]): readonly OutputPiece[] {
  const at = output.findLastIndex(({ type, text }) => type === 'stdout' && text.includes('\n{'))
  if (at < 0) return output
  return output.slice(0, at + 1).map((piece, index) => {
    if (index < at) return piece
    return { ...piece, text: piece.text.slice(0, piece.text.lastIndexOf('\n{')) }
  })
}

/** What the latest run of this name prints, or has printed. */
export function RunOutput({ name }: { name: string }) {
  const run = useProcessMonitor().findLast(process => process.name === name)
  return run && <ProcessBox process={run.running ? run : { ...run, output: withoutReport(run.output) }} />
}
