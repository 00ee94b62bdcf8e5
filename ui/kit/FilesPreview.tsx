import { memo, useEffect, useRef } from 'react'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { CopyButton } from './CopyButton.tsx'

/** The definition files that a form makes, live. The lines that the last change has touched are marked and in sight. */
export function FilesPreview({ files }: { files: readonly ExportFile[] }) {
  const area = useRef<HTMLElement>(null)
  const shown = useRef(files)

  useEffect(() => {
    const before = shown.current
    shown.current = files
    if (before === files) return
    // After the text itself is there: measuring its place must not hold up the typing.
    const timer = setTimeout(() => area.current && showChanges(area.current, before, files))
    return () => clearTimeout(timer)
  }, [files])

  return (
    <section ref={area} className="tm-files" aria-label="Definition files">
      {files.map(({ filename, content }) => (
        <div key={filename}>
          <header>
            <h2 title={filename}>{filename}</h2>
            <CopyButton text={content} />
          </header>
          {/* Takes the focus so that it can be scrolled by keyboard. */}
          <pre tabIndex={0}>
            {piecesOf(content).map((piece, index) => (
              <Piece key={index} text={piece} />
            ))}
          </pre>
        </div>
      ))}
    </section>
  )
}

const END_OF_BLOCK = '\n}\n'

/** A file cut behind its outer blocks, so that a change of one leaves the others as they are. */
function piecesOf(text: string): string[] {
  const pieces: string[] = []
  let from = 0
  for (let at = text.indexOf(END_OF_BLOCK); at >= 0; at = text.indexOf(END_OF_BLOCK, from)) {
    const to = at + END_OF_BLOCK.length
    pieces.push(text.slice(from, to))
    from = to
  }
  return [...pieces, text.slice(from)]
}

/** So few lines are laid out anew at once. */
const LINES_TOGETHER = 24

const Piece = memo(function Piece({ text }: { text: string }) {
  const lines = text.split('\n')
  const parts = Array.from({ length: Math.ceil(lines.length / LINES_TOGETHER) }, (_, part) =>
    lines.slice(part * LINES_TOGETHER, (part + 1) * LINES_TOGETHER),
  )
  return parts.map((part, index) => {
    const isLast = index === parts.length - 1
    return (
      <span key={index} style={{ '--lines': part.length - (isLast ? 1 : 0) }}>
        {part.join('\n') + (isLast ? '' : '\n')}
      </span>
    )
  })
})

type Files = readonly ExportFile[]

function showChanges(area: HTMLElement, before: Files, after: Files) {
  const texts = [...area.querySelectorAll('pre')]
  const marked = texts.filter((text, index) => {
    const line = changedLine(before[index]?.content ?? '', after[index]?.content ?? '')
    if (line < 0) text.style.removeProperty('--changed-line')
    else text.style.setProperty('--changed-line', String(line))
    return line >= 0
  })
  const first = marked[0]
  if (!first) return

  const lineHeight = Number.parseFloat(getComputedStyle(first).lineHeight)
  const top = first.offsetTop + Number(first.style.getPropertyValue('--changed-line')) * lineHeight
  const isInSight = top > area.scrollTop + 2 * lineHeight && top < area.scrollTop + area.clientHeight - 2 * lineHeight
  if (!isInSight) area.scrollTop = top - area.clientHeight / 3
}

/** The first line that is new or different, counted from 0, or -1. */
function changedLine(before: string, after: string): number {
  if (before === after) return -1
  const old = before.split('\n')
  const lines = after.split('\n')
  const first = lines.findIndex((line, index) => line !== old[index])
  // Only a line has gone, and the next one stands in its place.
  return lines.length < old.length && lines[first] === old[first + 1] ? -1 : first
}
