import { X } from 'lucide-react'
import { useEffect, useState } from 'react'
import { deleteDraft, findLatestDraft, recoveredData } from '#ui/data/drafts.ts'
import { draftRepository } from '#ui/data/repositories.ts'
import { Button } from '#ui/kit/Button.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { reportFailure } from '#ui/kit/reportFailure.ts'
import { showWhole } from '#ui/kit/showWhole.ts'
import { undoToast } from '#ui/kit/undoToast.ts'
import type { EntityRecord } from '#ui/records/entityRecord.ts'

interface DraftRecoveryBannerProps {
  entityType: string
  entityId?: string | null
  /** With a name, only drafts that were saved under it are offered. */
  entityName?: string
  /** The records that new forms begin with, which are no unsaved work. Must be the same array at each render. */
  startRecords?: readonly object[]
  /** Puts the draft's fields into the form, which from then on saves to this draft. */
  onRecover: (data: object, draftId: string) => void
}

/** Offers the draft of an earlier visit. It searches only once, before this visit stores a draft of its own. */
export const DraftRecoveryBanner = (props: DraftRecoveryBannerProps) => (
  <Banner key={`${props.entityType} ${props.entityId}`} {...props} entityId={props.entityId ?? ''} />
)

function Banner({
  entityType,
  entityId,
  entityName,
  startRecords,
  onRecover,
}: DraftRecoveryBannerProps & { entityId: string }) {
  const [draft, setDraft] = useState<EntityRecord<'Draft'>>()

  useEffect(() => {
    let isHere = true
    void findLatestDraft(entityType, entityId, startRecords, entityName).then(found => isHere && setDraft(found))
    return () => {
      isHere = false
    }
  }, [entityType, entityId, startRecords, entityName])

  if (!draft) return null

  const recover = () => {
    onRecover(recoveredData(draft), draft.id)
    setDraft(undefined)
  }
  const discard = () => {
    void deleteDraft(draft.id)
    setDraft(undefined)
    const bringBack = reportFailure('The draft could not be brought back', async () =>
      setDraft(await draftRepository.create(draft)),
    )
    undoToast(`The draft "${draft.entityName}" is deleted.`, () => void bringBack())
  }

  return (
    // A reopened form keeps its scroll position. Without scrolling here, users would think that their work is lost.
    <div ref={showWhole} role="status" className="flex-1 basis-96 scroll-mt-6">
      <Notice tone="warning">
        <div className="tm-row">
          <p className="min-w-0 flex-1 basis-48">
            <span className="font-medium">Unsaved draft found</span>{' '}
            <span className="text-sm wrap-anywhere text-muted">
              {draft.entityName} · Last saved: {localTime(draft.lastSaved)}
            </span>
          </p>
          <Button size="small" onClick={recover}>
            Restore Draft
          </Button>
          <IconButton label="Discard draft" size="small" onClick={discard}>
            <X aria-hidden />
          </IconButton>
        </div>
      </Notice>
    </div>
  )
}
