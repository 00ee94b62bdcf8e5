/*
 * Shows one row for each fragment of an export summary, with its file name and section, the game
 * file it merges into, and its formatted size. It neither sorts nor filters, so the rows keep the
 * order in which the export built them.
 */
import { formatExportSize, type OverrideExportSummary } from './exportSummary.ts'

const CELL = 'px-3 py-2 text-left align-top'

/**
 * The row key needs section and file name together, which form the fragment's path in the export.
 * An empty merge target shows as a dash.
 */
export const FragmentTable = ({ rows }: Pick<OverrideExportSummary, 'rows'>) => (
  <div className="overflow-x-auto rounded-xl border border-line">
    <table className="w-full text-sm">
      <thead className="text-muted">
        <tr>
          <th className={CELL}>Fragment</th>
          <th className={CELL}>Merges into</th>
          <th className={`${CELL} text-right`}>Size</th>
        </tr>
      </thead>
      <tbody>
        {rows.map(({ filename, section, mergeTarget, bytes }) => (
          <tr key={`${section}/${filename}`} className="border-t border-line">
            <td className={CELL}>
              <span className="font-mono wrap-anywhere">{filename}</span>
              <small className="block text-xs text-muted">{section}/</small>
            </td>
            <td className={`${CELL} font-mono wrap-anywhere`}>{mergeTarget || '—'}</td>
            <td className={`${CELL} text-right whitespace-nowrap`}>{formatExportSize(bytes)}</td>
          </tr>
        ))}
      </tbody>
    </table>
  </div>
)
