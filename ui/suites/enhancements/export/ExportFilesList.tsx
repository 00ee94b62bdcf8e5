/*
 * Shows the files of an export side by side with a preview of one of them. ExportFilesList holds
 * the selection and passes the chosen file to SelectedFile, which shows its text, a copy button
 * and how it is to be merged. Both tell fragments from whole files and, among fragments, those
 * ready for a structural merge from those to be merged by hand.
 */
import { FileText } from 'lucide-react'
import { useState } from 'react'
import type { EnhancementExportFile } from '#ui/defs/enhancements/enhancementFiles.ts'
import { CopyButton } from '#ui/kit/CopyButton.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Badges } from '../Badges.tsx'

/** Lists every file of the export, and shows the text of the selected one. */
export function ExportFilesList({ files }: { files: readonly EnhancementExportFile[] }) {
  // Keeps the position and not the file itself, so the preview shows the new text when the files
  // are generated again. The selection stays with the position, even if another file now stands
  // there.
  const [selected, setSelected] = useState(0)
  // Undefined when the list is empty or has become shorter than the position; the preview is then
  // left out.
  const file = files[selected]
  return (
    <section className="grid items-start gap-3 lg:grid-cols-2">
      <div className="grid gap-2">
        <h3 className="font-semibold">Export Structure</h3>
        <ul className="grid gap-1">
          {files.map(({ filename, section, isFragment, structuralMergeReady, recipeSchemaSupport }, index) => (
            <li key={filename}>
              <button
                type="button"
                aria-pressed={index === selected}
                className="tm-row w-full rounded-lg border border-line p-2 text-left text-sm hover:border-accent aria-pressed:border-accent aria-pressed:bg-accent/10"
                onClick={() => setSelected(index)}
              >
                <FileText aria-hidden className="size-4 text-muted" />
                <span className="min-w-0 wrap-anywhere">{filename}</span>
                <Badges
                  of={[
                    isFragment &&
                      (structuralMergeReady
                        ? { text: 'STRUCTURAL MERGE', variant: 'success' }
                        : { text: 'FRAGMENT', variant: 'warning' }),
                    recipeSchemaSupport && {
                      text: recipeSchemaSupport === 'merge_ready' ? 'recipe merge-ready' : 'recipe manual-only',
                    },
                  ]}
                />
                <span className="ml-auto text-xs text-muted">{section}</span>
              </button>
            </li>
          ))}
        </ul>
      </div>
      {file && <SelectedFile {...file} />}
    </section>
  )
}

/**
 * The rest object gathers the remaining fields of the file, from which the instruction and the
 * target of the merge are read.
 */
function SelectedFile({
  filename,
  section,
  content,
  isFragment,
  structuralMergeReady,
  ...merge
}: EnhancementExportFile) {
  // A fragment gets a notice that names its target, and its tone and heading depend on
  // structuralMergeReady. For other files that flag is ignored, and the instruction stands as
  // plain text. The text block can take the focus, so that it can be scrolled from the keyboard.
  return (
    <div className="grid min-w-0 gap-2">
      <div className="tm-row">
        <h3 className="font-semibold wrap-anywhere">Preview: {filename}</h3>
        <Badges of={[section !== undefined && { text: section }]} />
        <CopyButton text={content} className="ml-auto" />
      </div>
      {isFragment ? (
        <Notice tone={structuralMergeReady ? 'info' : 'warning'}>
          <p className="wrap-anywhere">
            <b>{structuralMergeReady ? 'Structural merge ready:' : 'Manual merge required:'}</b>{' '}
            {merge.mergeInstruction}
            <br />
            Target: {merge.mergeTarget}
          </p>
        </Notice>
      ) : (
        <p className="text-sm text-muted">{merge.mergeInstruction}</p>
      )}
      <pre tabIndex={0} className="max-h-128 overflow-auto rounded-lg border border-line bg-sunken p-3 text-xs">
        {content}
      </pre>
    </div>
  )
}
