/*
 * Lets the user swap the made-up game definitions for those read from a server folder, and swap
 * them back. Both directions go through take: a folder path starts reading it, and an empty string
 * goes back to the made-up ones. The value of reading follows the same pattern and decides which
 * button shows work and which are disabled. A mark in the page's address makes the panel scroll
 * into view.
 */
import { FolderSearch, Undo2 } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { useSearchParams } from 'react-router'
import { Button } from '#ui/kit/Button.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { OWN_DEFINITIONS } from '#ui/kit/OwnDefinitionsLink.tsx'
import { showWhole } from '#ui/kit/showWhole.ts'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { TakenDefinitions } from '#ui/reference/takenLists.ts'
import { launcherApi } from '../folders/launcherApi.ts'
import { SuitePanel } from '../SuitePanel.tsx'
import { useTakeDefinitions } from './useTakeDefinitions.ts'

const ARE_MADE_UP =
  "Tessmark can't ship the game's own definitions, so its powers, classes, enhancements, recipes and effects are made up. Your server has the real ones."
const ARE_OWN =
  'Tessmark uses what it has found on your server. The classes and effects that your server lacks stay made up.'

/** Replaces the made-up definitions of the game by those of the user's server, and brings them back. */
export function DefinitionsPanel({ ouroRoot }: { ouroRoot: string }) {
  const [query, setQuery] = useSearchParams()
  // The callback puts the mark into the address, replacing the other query parameters. It also
  // replaces the history entry, so the back button doesn't stop at the same page without the mark.
  const { taken, take, reading, error } = useTakeDefinitions(() => setQuery(OWN_DEFINITIONS, { replace: true }))
  const panel = useRef<HTMLDivElement>(null)
  const isAskedFor = query.has(OWN_DEFINITIONS)
  // Waits until taken is defined, because it decides whether the notice is part of the panel, and
  // so how tall the panel is. With 'nearest' the page moves no further than needed, and not at all
  // if the panel is in view.
  useEffect(() => {
    if (isAskedFor && taken !== undefined) panel.current?.scrollIntoView({ block: 'nearest' })
  }, [isAskedFor, taken])

  // The picker starts at the Ouroboros folder, but the choice goes straight to take and doesn't
  // change that setting.
  async function takeFromAnother() {
    const folder = await launcherApi()?.pickDirectory({ defaultPath: ouroRoot })
    // Skips a cancelled dialog and a browser without the launcher. An empty string must not get
    // through, since take would read it as going back.
    if (folder) take(folder)
  }

  // While reading is undefined nothing runs. A path makes the first button show work, even if it
  // came from the folder dialog, and an empty string does so for the last one. The first button is
  // also disabled for a blank ouroRoot, which keeps it from passing an empty string to take.
  return (
    <div ref={panel} className="scroll-my-5">
      <SuitePanel title="The Game's Definitions" description={taken ? ARE_OWN : ARE_MADE_UP}>
        {taken && <Taken taken={taken} />}
        <div className="tm-row">
          <WorkButton
            icon={FolderSearch}
            variant={taken ? 'default' : 'primary'}
            working={Boolean(reading)}
            disabled={!ouroRoot.trim()}
            onClick={() => take(ouroRoot)}
          >
            Use my server's definitions
          </WorkButton>
          <Button disabled={reading !== undefined} onClick={() => void takeFromAnother()}>
            Take them from another folder
          </Button>
          {taken && (
            <WorkButton icon={Undo2} working={reading === ''} disabled={Boolean(reading)} onClick={() => take('')}>
              Go back to the made-up ones
            </WorkButton>
          )}
        </div>
        <div role="status" className="text-sm text-muted empty:hidden">
          {reading
            ? 'Reading the definitions. Tessmark loads anew when it has them.'
            : !ouroRoot.trim() && 'The first button needs your Ouroboros folder, which you set above.'}
        </div>
        {error && (
          <div role="alert" ref={showWhole} className="scroll-my-5">
            <Notice tone="error">{error.message}</Notice>
          </div>
        )}
      </SuitePanel>
    </div>
  )
}

/**
 * Each sentence serves as its own React key, so the sentences must differ from one another.
 */
const Taken = ({ taken: { folder, takenAt, sentences } }: { taken: TakenDefinitions }) => (
  <Notice tone="success" title={`In use since ${localTime(takenAt)}`}>
    <p>
      From <code className="wrap-anywhere">{folder}</code>
    </p>
    {sentences.map(sentence => (
      <p key={sentence}>{sentence}</p>
    ))}
    <p>
      If that is not the whole game, choose another folder. Sets that you have copied from made-up ones keep their
      numbers.
    </p>
  </Notice>
)
