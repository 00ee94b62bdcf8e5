import { Notice } from '#ui/kit/Notice.tsx'
import type { SourceComparison } from '../examples/compareWithSource.ts'

/** Tells the user, before an entry is stored, what it lacks and where an export will put it. */
export const EntryGaps = ({ entry: { missing, moved, madeUp } }: { entry: SourceComparison }) => (
  <>
    {missing.length > 0 && (
      <Notice tone="warning" title="Still missing">
        <ul className="list-disc pl-5">
          {missing.map(({ name, says }) => (
            <li key={name}>
              <span className="break-all">{name}</span>: {says}
            </li>
          ))}
        </ul>
        <p>
          {Object.keys(madeUp).length > 0
            ? 'Choose that as well. Otherwise Tessmark makes it up, and an export adds it only where your folder has nothing.'
            : 'Choose that as well. Otherwise you can change none of it here, and an export leaves it in your folder as it is.'}
        </p>
      </Notice>
    )}
    {moved && (
      <Notice tone="info" title="It changes its place">
        <p className="wrap-anywhere">
          Your file has it as {moved.from}. Tessmark exports it as {moved.to}, which is another power to a server.
        </p>
      </Notice>
    )}
  </>
)
