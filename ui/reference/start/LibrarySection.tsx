/*
 * Shows the library's examples as cards, cut down to those for players if the parent asks for
 * that, and starts a draft from the chosen one. A card and the details dialog use the same
 * handler, so a draft starts in the same way from either. The filter setting belongs to the
 * parent, while the example whose details are open is kept here.
 */
import { useState } from 'react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { ReferenceExampleDialog } from '../details/ReferenceExampleDialog.tsx'
import type { ReferenceExample } from '../examples/exampleRecord.ts'
import { ReferenceExampleCard } from './ExampleCards.tsx'
import { exampleStart, type useDraftStart } from './useDraftStart.ts'

interface LibrarySectionProps {
  examples: readonly ReferenceExample[]
  drafts: ReturnType<typeof useDraftStart>
  /** Whether only examples for players are listed. Undefined hides the switch. */
  playersOnly: boolean | undefined
  onPlayersOnly: (playersOnly: boolean) => void
  /**
   * The two links to other pages call this too, so that the dialog doesn't stay open when the user
   * leaves through them.
   */
  onClose: () => void
}

/** Lists the library's starter examples, to make a draft from one. */
export function LibrarySection({ examples, drafts, playersOnly, onPlayersOnly, onClose }: LibrarySectionProps) {
  // Undefined while no details are open. This one value decides whether the details dialog is
  // open, which example it shows and whether it is busy. Any change that the dialog reports clears
  // it, so only a card can open the details.
  const [shown, setShown] = useState<ReferenceExample>()
  // Undefined filters nothing, just like false, so a kind without the switch lists all its
  // examples. The result can be empty although examples isn't, and then a message stands above the
  // empty list.
  const listed = playersOnly ? examples.filter(({ data }) => data.isPlayerUsable) : examples
  // Closes the details even after a failure, because the message is behind them.
  const use = (example: ReferenceExample) => void drafts.start(exampleStart(example)).finally(() => setShown(undefined))

  return (
    <>
      {playersOnly !== undefined && (
        <label className="flex items-center justify-between gap-4 rounded-lg border border-line px-3 py-2">
          <span>
            Show Player Examples Only
            <span className="block text-sm text-muted">Disable to include NPC and special-case examples.</span>
          </span>
          <Switch checked={playersOnly} onChange={onPlayersOnly} />
        </label>
      )}
      {listed.length === 0 && <p className="text-muted">No starter examples match the current scope.</p>}
      <ul className="grid gap-3 md:grid-cols-2">
        {listed.map(example => (
          <ReferenceExampleCard
            key={example.id}
            referenceExample={example}
            isBusy={drafts.isBusy(example.id)}
            onSelect={use}
            onOpenDetails={setShown}
          />
        ))}
      </ul>
      <div className="tm-row">
        <ButtonLink to={pagePath('StarterExamples')} size="small" onClick={onClose}>
          Browse Starter Examples
        </ButtonLink>
        <ButtonLink to={pagePath('ReferenceLibrary')} size="small" onClick={onClose}>
          Open Reference Library
        </ButtonLink>
      </div>
      <ReferenceExampleDialog
        open={shown !== undefined}
        onOpenChange={() => setShown(undefined)}
        referenceExample={shown ?? null}
        onUseExample={use}
        isUsing={shown !== undefined && drafts.isBusy(shown.id)}
      />
    </>
  )
}
