import { counted } from '#ui/kit/counted.ts'
import { NameList } from './NameList.tsx'

interface ChangedSinceProps {
  files: readonly string[]
  /** How many binned files have changed. */
  binned: number
  /** The folders of clients that are gone. */
  lostClients: readonly string[]
}

/** Lists what a rollback would undo besides the deploy, and what it can't put back. */
export const ChangedSince = ({ files, binned, lostClients }: ChangedSinceProps) => (
  <div className="grid gap-2">
    {files.length > 0 && (
      <>
        <p>Somebody has changed these files since the deploy. A rollback undoes that too:</p>
        <NameList names={files} />
      </>
    )}
    {binned > 0 && (
      <p>
        {counted(binned, 'binned file')} {binned === 1 ? 'was' : 'were'} made anew since, and would be the old one
        {binned === 1 ? '' : 's'} again.
      </p>
    )}
    {files.length + binned > 0 && <p>A copy of how they are now is kept, and you are told where.</p>}
    {lostClients.map(folder => (
      <p key={folder} className="wrap-anywhere">
        The client in {folder} is gone or has been changed, so its files can’t be put back. If you have moved it,
        cancel, name its new folder in Launcher Setup, and roll back then.
      </p>
    ))}
  </div>
)
