/*
 * Draws the staging plan as a list of checkboxes with counts of selected and conflicting files. It
 * holds no state: a click passes the path up, and the new selection comes back through the props.
 */
import type { StagingAction } from './stagingPlan.ts'

/**
 * The relative path identifies a file in the row key, the selection and the toggle, so it has to
 * be unique within a plan.
 */
interface StagingFileListProps {
  plan: readonly StagingAction[]
  selectedFiles: readonly StagingAction[]
  onToggle: (path: string) => void
}

/** The files that can be staged, each with a checkbox. */
export function StagingFileList({ plan, selectedFiles, onToggle }: StagingFileListProps) {
  // Compares by path and not by object, so the selected entries need not be the same objects as
  // those of the plan.
  const selected = new Set(selectedFiles.map(({ relativePath }) => relativePath))
  return (
    <div className="grid gap-2">
      <p>
        {selectedFiles.length} of {plan.length} file(s) selected
        <span className="ml-4 text-muted">{plan.filter(({ conflict }) => conflict).length} conflict(s)</span>
      </p>
      <ul className="grid max-h-64 gap-1 overflow-y-auto rounded-lg border border-line bg-sunken p-3 text-sm">
        {plan.map(({ relativePath, conflict }) => (
          <li key={relativePath}>
            <label className="flex gap-2">
              <input
                type="checkbox"
                className="mt-0.5 size-4 shrink-0 accent-primary"
                checked={selected.has(relativePath)}
                onChange={() => onToggle(relativePath)}
              />
              <span className="min-w-0 flex-1 break-words">{relativePath}</span>
              {conflict && <span className="text-warning">exists</span>}
            </label>
          </li>
        ))}
      </ul>
    </div>
  )
}
