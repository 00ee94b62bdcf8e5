import { Trash2 } from 'lucide-react'
import { lazy, Suspense, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { countForged } from './contentCounts.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'

const ClearHistoryDialog = lazy(async () => ({
  default: (await import('./ClearHistoryDialog.tsx')).ClearHistoryDialog,
}))

/** What has been made so far, the way to start, and the way to delete it all. */
export function Workshop({ content }: { content: MyContent }) {
  const forged = countForged(content)
  return (
    <Panel padding="sm" className="flex flex-wrap items-center gap-3">
      <div className="min-w-0 grow">
        <p className="font-semibold">{forged > 0 ? 'Your workshop is ready' : 'No content forged yet'}</p>
        <p className="text-muted">
          {forged > 0
            ? `${forged} tracked entries across your local content suites.`
            : 'Start with a guided powerset, archetype, NPC, or server-content workflow.'}
        </p>
      </div>
      {forged > 0 && <ClearHistory content={content} />}
      <ButtonLink to={pagePath('PowersetWizard')}>Create first powerset</ButtonLink>
    </Panel>
  )
}

function ClearHistory({ content }: { content: MyContent }) {
  const [isAsking, setAsking] = useState(false)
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
