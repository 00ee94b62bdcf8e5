import { useLayoutEffect, useRef } from 'react'
import type { ProcessRecord } from './processRecords.ts'

/** The output follows new text while it is scrolled to within this many pixels of its end. */
const NEAR_END = 40

/** The output of a program. It scrolls along with new output, unless the user has scrolled up to read. */
export function ProcessOutput({ process: { name, output, isCut } }: { process: ProcessRecord }) {
  const box = useRef<HTMLPreElement>(null)
  const readsAlong = useRef(true)

  useLayoutEffect(() => {
    if (readsAlong.current) box.current?.scrollTo({ top: box.current.scrollHeight })
  }, [output])

  return (
    <pre
      ref={box}
      tabIndex={0}
      aria-label={`Output of ${name}`}
      className="max-h-72 overflow-auto rounded-lg bg-sunken p-3 font-mono text-xs whitespace-pre-wrap"
      onScroll={({ currentTarget: { scrollHeight, scrollTop, clientHeight } }) => {
        readsAlong.current = scrollHeight - scrollTop - clientHeight < NEAR_END
      }}
    >
      {isCut && <span className="text-muted">Earlier output is not shown.{'\n'}</span>}
      {output.length === 0 && <span className="text-muted">Waiting for output...</span>}
      {output.map(({ key, type, text }) => (
        <span key={key} className={type === 'stderr' ? 'text-danger' : 'text-success'}>
          {text}
        </span>
      ))}
    </pre>
  )
}
