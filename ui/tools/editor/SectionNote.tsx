import { Info } from 'lucide-react'
import { type ReactNode, useEffect, useState } from 'react'
import { localStore } from '#ui/data/localStore.ts'

const READ_NOTES_KEY = 'tm-read-notes'

const readNotes = () => (localStore.read(READ_NOTES_KEY) ?? '').split('\n')

/** Explains a section of a form. Once it has been read it starts folded, so that the fields are in sight. */
export function SectionNote({ name, children }: { name: string; children: ReactNode }) {
  const [wasRead] = useState(() => readNotes().includes(name))
  useEffect(
    () => () => {
      const read = readNotes()
      if (!read.includes(name)) localStore.tryWrite(READ_NOTES_KEY, [...read, name].join('\n'))
    },
    [name],
  )
  return (
    <details className="tm-section-note" open={!wasRead}>
      <summary>
        <Info aria-hidden />
        About this part
      </summary>
      <div>{children}</div>
    </details>
  )
}
