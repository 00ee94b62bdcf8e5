/*
 * Splits the templates by the mechanic's scope into those that can be chosen and those shown
 * switched off under a second heading. Both groups get their cards from `cardsOf`, so they look
 * alike and share one selected value. A choice goes through `selectTemplate` and the studio's
 * `change`. The card itself only displays what the template and its gallery entry say.
 */
import { useFieldFault } from '#ui/kit/form/emptyFields.ts'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { selectTemplate } from '#ui/records/inherent-powers/editMechanic.ts'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { ChainDiagram } from './ChainDiagram.tsx'
import { ChoiceCards } from './ChoiceCards.tsx'
import { scopeLabelOf } from './mechanicScopes.ts'
import { listTemplatesWithGallery, type TemplateGalleryInfo } from './templateGallery.ts'
import { useMechanicStudio } from './useMechanicStudio.ts'

/**
 * Keyed by every complexity, so a new level does not compile until it has a tone.
 */
const COMPLEXITY_TONES: Readonly<Record<TemplateGalleryInfo['complexity'], StatusTone>> = {
  Beginner: 'success',
  Advanced: 'warning',
  Expert: 'error',
}

/**
 * Derived from the function's result, so the type follows the templates and their gallery data.
 */
type Template = ReturnType<typeof listTemplatesWithGallery>[number]

/** The step that chooses the template, each modelled on one of the game's own mechanics. */
export function TemplateStep(form: OwnRowProps<InherentMechanicRecord>) {
  const { mechanic, change } = useMechanicStudio(form)
  const fault = useFieldFault(mechanic.templateId, form.issues.find(({ field }) => field === 'templateId')?.message)
  // Before a scope is chosen, the list is filtered and labelled as for archetypes. This is a
  // fallback for display and does not set the scope on the mechanic.
  const scope = mechanic.scope || 'archetype'
  const fits = ({ scopes }: Template) => scopes.includes(scope)
  const templates = listTemplatesWithGallery()
  // Builds the props that both groups share. Each group gets the mechanic's template as its value,
  // so a chosen template that doesn't fit the scope is still the value of the group it now stands
  // in. `isOff` applies to a group as a whole.
  const cardsOf = (chosen: readonly Template[], isOff: boolean) => ({
    value: mechanic.templateId,
    cards: chosen.map(template => ({
      value: template.id,
      isOff,
      content: <TemplateCard template={template} scope={scope} />,
    })),
    onChoose: (id: string) => change(now => selectTemplate(now, id)),
  })
  // Uses the same test as the first group, negated, so each template lands in exactly one group.
  // With scope `powerset`, a template whose scopes are just `archetype` comes here.
  const others = templates.filter(template => !fits(template))
  return (
    <div className="col-span-full grid gap-4">
      <p className="text-muted">
        Showing templates compatible with <b>{scopeLabelOf(scope)}</b> scope.
      </p>
      <ChoiceCards label="Template" fault={fault} {...cardsOf(templates.filter(fits), false)} />
      {others.length > 0 && (
        <>
          <h3 className="font-semibold">Not available for {scopeLabelOf(scope)} scope</h3>
          <ChoiceCards label="Templates for other scopes" {...cardsOf(others, true)} />
        </>
      )}
    </div>
  )
}

/**
 * Lists all scopes of the template and marks the current one, which shows why a card in the second
 * group is off: none of its pills is active.
 */
const TemplateCard = ({ template, scope }: { template: Template; scope: string }) => {
  const { label, description, scopes, engineNote, gallery } = template
  return (
    <span className="grid gap-2">
      <span className="tm-row">
        {label}
        <StatusPill variant={COMPLEXITY_TONES[gallery.complexity]}>{gallery.complexity}</StatusPill>
        <span className="text-sm font-normal text-muted">Based on {gallery.basedOn}</span>
      </span>
      <ChainDiagram stages={gallery.stages} />
      <span className="text-sm font-normal text-muted">{description}</span>
      <span className="tm-row">
        {scopes.map(one => (
          <StatusPill key={one} variant={one === scope ? 'active' : 'default'}>
            {scopeLabelOf(one)}
          </StatusPill>
        ))}
        <StatusPill>{gallery.complexityNote}</StatusPill>
      </span>
      {engineNote && (
        <Notice tone="warning" className="text-sm font-normal">
          {engineNote}
        </Notice>
      )}
    </span>
  )
}
