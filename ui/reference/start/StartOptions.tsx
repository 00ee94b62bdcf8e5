/*
 * Offers the ways to begin a draft in one dialog: a blank form, a built-in template, the user's
 * own file, or a library example. The outer component sets up the dialog, and the inner one lays
 * out a section for each way. The blank form is left out without a route, and the library without
 * examples, while the template section stays and says that it is empty. Except for the blank form,
 * which only navigates, the ways share one useDraftStart, and with it their busy state and error.
 */
import { type ReactNode, useMemo } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#ui/kit/Button.tsx'
import type { ExampleKey } from '#ui/kit/contentKinds.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { getBuiltInTemplates } from '../examples/builtInTemplates.ts'
import { EXAMPLE_SUITES } from '../examples/exampleSuites.ts'
import { getReferenceExampleTemplates } from '../library/exampleTemplates.ts'
import { isExampleType } from '../library/starterExamples.ts'
import { TemplateCard } from './ExampleCards.tsx'
import { ExampleFileSection } from './ExampleFileSection.tsx'
import { LibrarySection } from './LibrarySection.tsx'
import { useDraftStart } from './useDraftStart.ts'

export interface StartOptionsProps {
  type: ExampleKey
  /** The route of a blank form; empty if the dialog was opened from one. */
  scratchPath: string
  /**
   * Kept by the button that opens the dialog, because the content is unmounted on closing and
   * would forget the choice.
   */
  playersOnly: boolean
  onPlayersOnly: (playersOnly: boolean) => void
  /**
   * After the first opening, DialogButton keeps this component mounted and only changes this flag.
   */
  open: boolean
  onClose: () => void
}

/** The dialog with all ways to start a new draft of a kind. */
export function StartOptions(props: StartOptionsProps) {
  // Only what the frame needs is taken out here; the inner component gets the props whole.
  const { type, open, onClose } = props
  const suite = EXAMPLE_SUITES[type]
  return (
    <Dialog
      open={open}
      onClose={onClose}
      size={isExampleType(type) ? 'full' : 'wide'}
      title={`Start ${suite.label} Creation`}
      description={`Local-only, deterministic workflow. Choose how to begin your new ${suite.label.toLowerCase()} draft.`}
    >
      <Ways {...props} />
    </Dialog>
  )
}

/** Only mounted while the dialog is open, so that each opening starts without a choice. */
function Ways({ type, scratchPath, playersOnly, onPlayersOnly, onClose }: StartOptionsProps) {
  const suite = EXAMPLE_SUITES[type]
  const navigate = useNavigate()
  // Shared by the templates, the file section and the library, each start being known by its id.
  // The ids therefore have to differ across all three, or two buttons would show the same
  // progress.
  const drafts = useDraftStart(onClose)
  const templates = getBuiltInTemplates(type)
  // Read without waiting, which relies on CreateFromExampleDialog: it awaits loadStarterExamples
  // before this component can render. The list is then kept until the type changes, so examples
  // that arrive later wouldn't appear by themselves. It also stays the same array when a start or
  // the player switch causes a new render.
  const examples = useMemo(() => getReferenceExampleTemplates(type), [type])
  return (
    <>
      {scratchPath && (
        <Way title="Start from Scratch" line="Open a blank editor and define everything manually.">
          <Button
            className="justify-self-start"
            onClick={() => {
              // Closing comes first and doesn't wait for the navigation. No draft is created on
              // this path, so the drafts object isn't involved.
              onClose()
              void navigate(scratchPath)
            }}
          >
            Start Blank
          </Button>
        </Way>
      )}
      <Way title="Create from Template" line="Use a built-in starter template, then customize it in the editor.">
        {templates.length === 0 && <p className="text-muted">No templates are configured for this content type yet.</p>}
        <ul className="grid gap-3 md:grid-cols-2">
          {templates.map(template => (
            <TemplateCard
              key={template.id}
              template={template}
              isBusy={drafts.isBusy(template.id)}
              onSelect={() =>
                void drafts.start({
                  id: template.id,
                  suite,
                  // Runs only when start calls it, not on rendering. The template's data becomes
                  // the content, and the whole template goes along as the second argument.
                  make: () => suite.createTemplateEntity(template.data, template),
                  failure: 'Could not create a draft from this template.',
                })
              }
            />
          ))}
        </ul>
      </Way>
      <Way
        title="Create from Example File"
        line="Parse a local file and create a new draft based on it. This does not edit the source file in place."
      >
        <ExampleFileSection suite={suite} drafts={drafts} onCancel={onClose} />
      </Way>
      {examples.length > 0 && (
        <Way
          title="Starter Examples from Reference Library"
          line={
            <>
              Curated local examples from <code>src/reference-data</code>. These create a new draft, not an in-place
              edit.
            </>
          }
        >
          <LibrarySection
            examples={examples}
            drafts={drafts}
            playersOnly={type === 'npc' ? undefined : playersOnly}
            onPlayersOnly={onPlayersOnly}
            onClose={onClose}
          />
        </Way>
      )}
      <Notice tone="info">
        <p>
          Need direct edit import instead? Use <strong>Import from DEF</strong> on the launcher card to import an
          existing item directly.
        </p>
      </Notice>
    </>
  )
}

/**
 * The title is a plain string because it also serves as the aria-label of the section, whereas the
 * line may contain markup, as the one for the library does.
 */
const Way = ({ title, line, children }: { title: string; line: ReactNode; children: ReactNode }) => (
  <section aria-label={title} className="grid gap-3 rounded-xl border border-line p-4">
    <header>
      <h3 className="text-lg font-semibold">{title}</h3>
      <p className="text-muted">{line}</p>
    </header>
    {children}
  </section>
)
