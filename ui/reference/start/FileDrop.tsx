import { FileUp } from 'lucide-react'
import { type DragEvent, useState } from 'react'
import { classes } from '#ui/kit/classes.ts'

interface FileDropProps {
  fileName: string | undefined
  acceptedExtensions: readonly string[]
  onChoose: (file: File) => void
  /** What stands in the zone: without a file, while one hangs over it, and in the second line. */
  words: { empty: string; dragging: string; note: string }
}

/** Takes a file that is dropped on it, or asks for one. */
export function FileDrop({ fileName, acceptedExtensions, onChoose, words }: FileDropProps) {
  const [isOver, setOver] = useState(false)
  const over = (next: boolean) => (event: DragEvent) => {
    event.preventDefault()
    setOver(next)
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
        const [file] = event.dataTransfer.files
        if (file) onChoose(file)
      }}
    >
      <FileUp aria-hidden className="size-5 text-accent" />
      <span className="font-medium break-all">{fileName ?? (isOver ? words.dragging : words.empty)}</span>
      <span className="text-sm text-muted">{words.note}</span>
      <input
        type="file"
        accept={acceptedExtensions.join(',')}
        className="sr-only"
        onChange={event => {
          const file = event.target.files?.[0]
          if (file) onChoose(file)
          // So that the same file can be chosen again.
          event.target.value = ''
        }}
      />
    </label>
  )
}
