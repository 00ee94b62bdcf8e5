/*
 * Shows the files of a report as a table that scrolls, one row for each file. The status of a file
 * picks its label and tone from a fixed map, and its notes stand under its name. Rows are keyed by
 * file name, so a name may occur only once in the list.
 */
import { Fragment } from 'react'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import type { ReportFileStatus } from './fileStatus.ts'

type Badge = readonly [label: string, tone: StatusTone]

/**
 * The `Record` type makes the compiler ask for an entry here whenever a status is added.
 * `Recommended` stands for a file that is absent but not required, hence the warning tone instead
 * of the error tone.
 */
const BADGES: Readonly<Record<ReportFileStatus['status'], Badge>> = {
  missing: ['Missing', 'error'],
  'recommended-missing': ['Recommended', 'warning'],
  partial: ['Partial', 'warning'],
  'generated-extra': ['Extra', 'default'],
  generated: ['Generated', 'success'],
}

/** Long names break behind an underscore or a dot, not inside a word. */
const FileName = ({ name }: { name: string }) => (
  <code>
    {name.split(/(?<=[_.])/).map((part, index) => (
      <Fragment key={index}>
        {part}
        <wbr />
      </Fragment>
    ))}
  </code>
)

/**
 * Notes are joined by a space into one paragraph, so each should be a full sentence.
 */
const FileRow = ({ file }: { file: ReportFileStatus }) => {
  const [label, tone] = BADGES[file.status]
  return (
    <tr className="border-t border-line align-top">
      <td className="px-3 py-2">
        <FileName name={file.fileName} />
        {file.notes.length > 0 && <div className="text-muted">{file.notes.join(' ')}</div>}
      </td>
      <td className="px-3 py-2 text-muted">{file.contentType}</td>
      <td className="px-3 py-2 text-muted">{file.exportSubfolder}</td>
      <td className="px-3 py-2">
        <StatusPill variant={tone}>{label}</StatusPill>
      </td>
    </tr>
  )
}

export const FileStatusTable = ({ files }: { files: readonly ReportFileStatus[] }) => (
  // Takes the focus so that a long table can be scrolled by keyboard.
  <div tabIndex={0} role="group" aria-label="Files" className="max-h-80 overflow-auto rounded-lg border border-line">
    <table className="w-full min-w-md text-left text-sm">
      <thead className="sticky top-0 bg-raised">
        <tr>
          {['File', 'Type', 'Subfolder', 'Status'].map(column => (
            <th key={column} scope="col" className="px-3 py-1.5 font-medium text-muted">
              {column}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {files.map(file => (
          <FileRow key={file.fileName} file={file} />
        ))}
      </tbody>
    </table>
  </div>
)
