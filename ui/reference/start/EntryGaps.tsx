import { Notice } from '#ui/kit/Notice.tsx'
import type { SourceComparison } from '../examples/compareWithSource.ts'

/** What an entry lacks, and where it will stand, said before it is stored. */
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
        Choose these files as well.{' '}
        {Object.keys(madeUp).length > 0
          ? 'Otherwise Tessmark makes up what they say, and an export adds it only where your folder has nothing.'
          : 'Otherwise what you import names them, and you can change nothing of theirs here.'}
      </Notice>
    )}
    {moved && (
      <Notice tone="info" title="It changes its place">
        Your file has it as <span className="break-all">{moved.from}</span>. Tessmark exports it as{' '}
        <span className="break-all">{moved.to}</span>, which is another power to a server.
      </Notice>
    )}
  </>
)
