import { useEffect, useRef } from 'react'
import type { ExportFile } from '#ui/records/exportFile.ts'
import { textOf } from '#ui/records/looseValue.ts'
import { CopyButton } from './CopyButton.tsx'
import { showBlock, showChanges } from './fileChanges.ts'
import { FileText } from './FileText.tsx'
import { SELECTED_ITEM_EVENT } from './selectedItem.ts'
import { useAnnouncement } from './useAnnouncement.ts'

/** A live preview of the definition files of a form. It marks what the last change has touched, and scrolls to it. */
export function FilesPreview({ files }: { files: readonly ExportFile[] }) {
  const area = useRef<HTMLElement>(null)
  const shown = useRef(files)

  useEffect(() => {
    const before = shown.current
    shown.current = files
    if (before === files) return
    // Wait until the text is shown: measuring its position must not slow down typing.
    const timer = setTimeout(() => area.current && showChanges(area.current, before, files))
    return () => clearTimeout(timer)
  }, [files])

  useAnnouncement(SELECTED_ITEM_EVENT, ({ name }) => area.current && showBlock(area.current, files, textOf(name)))

  return (
    <section ref={area} className="tm-files" aria-label="Definition files">
      {files.map(({ filename, content }) => (
        <div key={filename}>
          <header>
            <h2 title={filename}>{filename}</h2>
            <CopyButton text={content} />
          </header>
          <FileText text={content} />
        </div>
      ))}
    </section>
  )
}
