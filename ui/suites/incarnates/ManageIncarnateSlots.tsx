/*
 * Draws the page where slots are made and edited, with a form on one side and the library of
 * stored slots on the other. Both sides share the one `form` object: a row in the library can load
 * its slot into it, and the form panel shows, changes and saves it. The stored slots are read here
 * once and handed to the form hook and to the library. The expert switch likewise acts on both
 * sides.
 */
import { Check, Sparkles } from 'lucide-react'
import { useCallback } from 'react'
import { toast } from 'sonner'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { useCreationMode } from '#ui/kit/form/creationMode.ts'
import { CreationModeToggle } from '#ui/kit/form/CreationModeToggle.tsx'
import { MarksEmptyFields } from '#ui/kit/form/emptyFields.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { SLOT_FIELDS } from './slotFields.ts'
import { SlotLibrary } from './SlotLibrary.tsx'
import { useSeededSlots } from './useIncarnateSlots.ts'
import { useSlotForm } from './useSlotForm.ts'

/** The page for the slots of incarnate powers, with a form for one of them. */
export function ManageIncarnateSlots() {
  // One mode for the whole page: it reaches the form rows and the library rows, so both show the
  // same level of detail.
  const { isExpert, toggleMode } = useCreationMode()
  // Memoized with no dependencies, so the hook below gets the same function on each render and
  // does not see a new one when the page redraws.
  const tellSeeded = useCallback(() => toast.success('Default Incarnate slots seeded.'), [])
  const { slots, isLoaded } = useSeededSlots(tellSeeded)
  // `form.id` tells the two uses of the form apart. With an id the panel reads "Edit Slot" and
  // offers "Cancel Edit", which clears the form; without one it reads "Create Slot".
  const form = useSlotForm(slots)
  return (
    <PageContainer size="wide" className="grid gap-4">
      <BackButton />
      <PageHeader
        title="Manage Incarnate Slots"
        subtitle="Define which Incarnate slot families your project supports and how they appear in the UI."
      >
        <ButtonLink to={pagePath('ManageIncarnatePowers')}>
          <Sparkles aria-hidden />
          Incarnates
        </ButtonLink>
        <CreationModeToggle isExpert={isExpert} onToggle={toggleMode} />
      </PageHeader>
      <Notice tone="info">
        Slots act as high-level buckets like Alpha, Judgement, or custom tracks such as Omega and Vitae. Disabled slots
        are hidden from creators but kept for data safety.
      </Notice>
      <div className="grid items-start gap-4 lg:grid-cols-2">
        <Panel>
          <form
            className="grid gap-4"
            onSubmit={event => {
              // Stops the browser's own submit, which would reload the page and lose the draft,
              // before the form hook saves. Enter in a text field takes this same route.
              event.preventDefault()
              form.save()
            }}
          >
            <header>
              <h2 className="text-xl font-semibold">{form.id ? 'Edit Slot' : 'Create Slot'}</h2>
              <p className="text-sm text-muted">
                Beginner mode focuses on the core slot identity. Expert mode includes metadata and round-trip fields.
              </p>
            </header>
            <MarksEmptyFields value={form.wasRefused}>
              <RecordForm
                rows={SLOT_FIELDS}
                record={form.slot}
                onChange={form.change}
                isExpert={isExpert}
                issues={form.issues}
                entityType="IncarnateSlot"
              />
            </MarksEmptyFields>
            <footer className="tm-row">
              <Button type="submit" variant="primary" disabled={form.isSaving}>
                <Check aria-hidden />
                {form.id ? 'Update Slot' : 'Create Slot'}
              </Button>
              {form.id && <Button onClick={form.clear}>Cancel Edit</Button>}
            </footer>
          </form>
        </Panel>
        <SlotLibrary slots={slots} isLoaded={isLoaded} isExpert={isExpert} form={form} />
      </div>
    </PageContainer>
  )
}
