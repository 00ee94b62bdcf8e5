/*
 * Draws the home page's workshop panel, whose texts depend on the total and the flag from `Home`.
 * `ClearHistory` doesn't use that total: it reads the lists that can be cleared through
 * `useMyContent` and opens the confirmation dialog with them.
 */
import { Trash2 } from 'lucide-react'
import { lazy, Suspense, useState } from 'react'
import { useMyContent } from '#ui/data/useMyContent.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { counted } from '#ui/kit/counted.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { countCleared } from '../clearAllContent.ts'

/**
 * `lazy` needs a module with a default export, so the named one is wrapped here. The import starts
 * when the dialog is first rendered.
 */
const ClearHistoryDialog = lazy(async () => ({
  default: (await import('./ClearHistoryDialog.tsx')).ClearHistoryDialog,
}))

/** Shows how much the user has made, with buttons to create more or to delete it all. */
export function Workshop({ forged, hasPowerset }: { forged: number; hasPowerset: boolean }) {
  return (
    <Panel padding="sm" className="flex flex-wrap items-center gap-3">
      <div className="min-w-0 grow">
        <p className="font-semibold">{forged > 0 ? 'Your workshop is ready' : 'No content forged yet'}</p>
        <p className="text-muted">
          {forged > 0
            ? `${counted(forged, 'tracked entry', 'tracked entries')} across your local content suites.`
            : 'Start with a guided powerset, archetype, NPC, or server-content workflow.'}
        </p>
      </div>
      <ClearHistory />
      <ButtonLink to={pagePath('PowersetWizard')}>
        {hasPowerset ? 'Create powerset' : 'Create first powerset'}
      </ButtonLink>
    </Panel>
  )
}

function ClearHistory() {
  const content = useMyContent()
  const [isAsking, setAsking] = useState(false)
  // Counts just the lists that clearing deletes, so records of other types, such as salvage, don't
  // make the button appear. It must follow the hooks above.
  if (countCleared(content) === 0) return null
  return (
    <>
      <Button variant="quiet" onClick={() => setAsking(true)}>
        <Trash2 aria-hidden /> Clear history
      </Button>
      {isAsking && (
        <Suspense>
          <ClearHistoryDialog content={content} onClose={() => setAsking(false)} />
        </Suspense>
      )}
    </>
  )
}
