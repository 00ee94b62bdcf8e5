/*
 * Lists the files that the mechanic exports to, each with a fold that says where and how it
 * merges. The list is worked out from the record on each render and nothing is written back, so
 * the step needs no state and uses no other row prop.
 */
import { inspectExport } from '#ui/export/checks/inspectExport.ts'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'

/** The step that shows where each file of the mechanic goes. The texts of the files are beside the form. */
export function ReviewExportStep({ record }: OwnRowProps<InherentMechanicRecord>) {
  // Takes the names and merge notes from the export check, so the list follows the record as it is
  // edited. The filename serves as the React key below, so it must be unique within one export. A
  // file without a `mergeTarget` shows just its instruction.
  const { files } = inspectExport('InherentMechanic', record)
  return (
    <section aria-label="Export files" className="col-span-full grid gap-3">
      <h2 className="font-semibold">Export files ({files.length})</h2>
      <p className="text-muted">
        Each file is a <b>fragment</b>: it carries only this inherent power's blocks and merges into the canonical game
        files (append new Power blocks by path, union string keys) via the Merge Tool. Nothing overwrites canonical
        content. Fragments marked <em>manual merge</em> describe edits you apply by hand.
      </p>
      <ul className="grid gap-1">
        {files.map(({ filename, manualOnly, mergeTarget, mergeInstruction }) => (
          <li key={filename}>
            <details className="tm-file-note">
              <summary>
                {filename}
                <StatusPill variant={manualOnly ? 'warning' : 'default'}>
                  {manualOnly ? 'manual merge' : 'merge fragment'}
                </StatusPill>
              </summary>
              {mergeTarget && (
                <p>
                  Merges into <code>{mergeTarget}</code>
                </p>
              )}
              <p>{mergeInstruction}</p>
            </details>
          </li>
        ))}
      </ul>
    </section>
  )
}
