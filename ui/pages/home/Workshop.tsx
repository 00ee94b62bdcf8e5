import { useMutation } from '@tanstack/react-query'
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { contentService } from '#ui/data/contentService.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { Dialog } from '#ui/kit/Dialog.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { countForged } from './contentCounts.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'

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
      {forged > 0 && <ClearHistory content={content} forged={forged} />}
      <ButtonLink to={pagePath('PowersetWizard')}>Create first powerset</ButtonLink>
    </Panel>
  )
}

const CLEARED = [
  'Powerset',
  'Archetype',
  'InherentPower',
  'TemporaryPower',
  'IncarnateSlot',
  'IncarnatePower',
  'NPC',
  'Animation',
] as const

function ClearHistory({ content, forged }: { content: MyContent; forged: number }) {
  const [isAsking, setAsking] = useState(false)
  const clear = useMutation({
    mutationFn: () => contentService.clearAllHistory(content),
    onError: error => toast.error('Your items were not deleted.', { description: error.message }),
    onSettled: async () => {
      await Promise.all(CLEARED.map(refreshRecords))
      setAsking(false)
    },
  })
  return (
    <>
      <Button variant="quiet" onClick={() => setAsking(true)}>
        <Trash2 aria-hidden /> Clear history
      </Button>
      <Dialog
        open={isAsking}
        onClose={() => setAsking(false)}
        title="Clear all local content history?"
        description={`This permanently deletes all ${forged} tracked items. This action cannot be undone.`}
        actions={
          <>
            <Button onClick={() => setAsking(false)}>Cancel</Button>
            <Button variant="danger" disabled={clear.isPending} onClick={() => clear.mutate()}>
              {clear.isPending ? 'Deleting…' : 'Delete my items'}
            </Button>
          </>
        }
      />
    </>
  )
}
