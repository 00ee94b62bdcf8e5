import { FileUp } from 'lucide-react'
import { type DragEvent, useState } from 'react'
import { classes } from '#ui/kit/classes.ts'

interface FileDropProps {
  /** The description of the chosen files. */
  chosen: string
  /** The extensions of accepted files. */
  accepts: readonly string[]
  takesSeveral: boolean
  onChoose: (files: readonly File[]) => void
  /** The texts in the zone: without a file, while one is dragged over it, and in the second line. */
  words: { empty: string; dragging: string; note: string }
}

/** A zone that accepts dropped files, or opens a file picker on a click. */
export function FileDrop({ chosen, accepts, takesSeveral, onChoose, words }: FileDropProps) {
  const [isOver, setOver] = useState(false)
  const over = (next: boolean) => (event: DragEvent) => {
    event.preventDefault()
    setOver(next)
  }
  const choose = (files: FileList | null) => {
    if (files?.length) onChoose([...files])
  }
  return (
    <label
      className={classes(
        'grid cursor-pointer justify-items-center gap-1 rounded-xl border border-dashed p-5 text-center',
        'hover:bg-surface has-focus-visible:outline-2 has-focus-visible:outline-focus',
        isOver ? 'border-accent bg-surface' : 'border-control',
      )}
      onDragOver={over(true)}
      onDragLeave={over(false)}
      onDrop={event => {
        over(false)(event)
        choose(event.dataTransfer.files)
      }}
    >
      <FileUp aria-hidden className="size-5 text-accent" />
      <span className="font-medium break-all">{chosen || (isOver ? words.dragging : words.empty)}</span>
      <span className="text-sm text-muted">{words.note}</span>
      <input
        type="file"
        multiple={takesSeveral}
        accept={accepts.join(',')}
        className="sr-only"
        onChange={event => {
          choose(event.target.files)
          // So that the same file can be chosen again.
          event.target.value = ''
        }}
      />
    </label>
  )
}
