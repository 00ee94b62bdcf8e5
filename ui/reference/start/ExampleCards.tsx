/*
 * Draws the cards from which a draft can be started, one kind for built-in templates and one for
 * reference examples. Both are wrapped in the same list item, so they belong inside a list, and
 * both start through the same button. The cards keep no state: the parent says whether a card is
 * busy, and a click hands the whole record back to the parent, which does the work.
 */
import type { ReactNode } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { starterLabelTone } from '../details/suiteTypes.ts'
import type { BuiltInTemplate, ReferenceExample } from '../examples/exampleRecord.ts'

interface TemplateCardProps {
  template: BuiltInTemplate
  isBusy: boolean
  onSelect: (template: BuiltInTemplate) => void
}

/**
 * At most the first three tags are shown, so a template with five loses the last two here. A tag
 * is also its own key, so the shown ones have to differ.
 */
export const TemplateCard = ({ template, isBusy, onSelect }: TemplateCardProps) => (
  <Card title={template.name}>
    <p className="tm-row">
      <StatusPill variant={difficultyTone(template.difficulty)}>{template.difficulty}</StatusPill>
      {template.tags.slice(0, 3).map(tag => (
        <StatusPill key={tag}>{tag}</StatusPill>
      ))}
    </p>
    <p className="grow text-muted">{template.description || 'Starter template'}</p>
    <UseButton label="Use Template" isBusy={isBusy} onClick={() => onSelect(template)} />
  </Card>
)

interface ReferenceExampleCardProps {
  referenceExample: ReferenceExample
  detailsLabel?: string
  isBusy: boolean
  onSelect: (example: ReferenceExample) => void
  onOpenDetails: (example: ReferenceExample) => void
}

/**
 * Optional parts are left out when their data is empty, while a missing description gets a fixed
 * text instead. An example without rawContent can't be used, but its details can still be opened.
 */
export const ReferenceExampleCard = ({
  referenceExample,
  detailsLabel = 'Preview Details',
  isBusy,
  onSelect,
  onOpenDetails,
}: ReferenceExampleCardProps) => {
  const { name, description, filePath, data } = referenceExample
  return (
    <Card title={name}>
      {data.targetName && <code className="text-sm break-all text-muted">Internal: {data.targetName}</code>}
      {data.subtitle && <p className="text-sm text-muted">{data.subtitle}</p>}
      <ExampleBadges example={referenceExample} />
      <p className="grow">{description || 'Curated starter example'}</p>
      {data.previewSummary && (
        <p className="rounded-lg border border-line bg-raised px-3 py-2 text-sm text-muted">{data.previewSummary}</p>
      )}
      {data.warnings.length > 0 && <p className="text-sm text-warning">{data.warnings.join(' ')}</p>}
      <code title={filePath} className="truncate text-xs text-muted">
        {filePath}
      </code>
      <div className="tm-row">
        <UseButton
          label="Use this Example"
          isBusy={isBusy}
          disabled={!data.rawContent}
          onClick={() => onSelect(referenceExample)}
        />
        <Button variant="quiet" onClick={() => onOpenDetails(referenceExample)}>
          {detailsLabel}
        </Button>
      </div>
    </Card>
  )
}

const ExampleBadges = ({ example: { contentType, difficulty, data } }: { example: ReferenceExample }) => {
  // A value that is lacking leaves an empty or undefined element, and the filter drops it, so no
  // pill reads just "Primary: ". With only a primaryStyle of "Fire", the result is ["Primary:
  // Fire"]. Each text is also the key of its pill, so equal texts would clash.
  const traits = [
    data.powerCountLabel,
    data.archetypeLabel,
    data.primaryStyle && `Primary: ${data.primaryStyle}`,
    data.secondaryStyle && `Secondary: ${data.secondaryStyle}`,
    data.confidenceLabel && `Confidence: ${data.confidenceLabel}`,
  ].filter(Boolean)
  return (
    <p className="tm-row">
      <StatusPill variant="active">{contentType}</StatusPill>
      {data.exampleCategoryLabel && <StatusPill>{data.exampleCategoryLabel}</StatusPill>}
      {data.starterLabel && <StatusPill variant={starterLabelTone(data.starterLabel)}>{data.starterLabel}</StatusPill>}
      <StatusPill variant={difficultyTone(difficulty)}>{difficulty}</StatusPill>
      {traits.map(trait => (
        <StatusPill key={trait}>{trait}</StatusPill>
      ))}
    </p>
  )
}

/**
 * The keys have to be in lower case, because difficultyTone lowers its input before the lookup.
 */
const DIFFICULTY_TONES: ReadonlyMap<string, StatusTone> = new Map([
  ['beginner', 'success'],
  ['advanced', 'warning'],
])

/**
 * "Advanced" is looked up as "advanced" and gives warning; a word that the map doesn't have, such
 * as "medium", gives info.
 */
const difficultyTone = (difficulty: string): StatusTone => DIFFICULTY_TONES.get(difficulty.toLowerCase()) ?? 'info'

/**
 * Declared below the cards that use it, which works because they read it only when they render,
 * after the whole module has run.
 */
const Card = ({ title, children }: { title: string; children: ReactNode }) => (
  <li className="flex min-w-0 flex-col gap-2 rounded-xl border border-line bg-surface p-4">
    <h3 className="font-semibold">{title}</h3>
    {children}
  </li>
)

interface UseButtonProps {
  label: string
  isBusy: boolean
  /**
   * Independent of isBusy: this one says that the card can't be used at all, while isBusy is
   * passed on as working and replaces the label.
   */
  disabled?: boolean
  onClick: () => void
}

const UseButton = ({ label, isBusy, disabled = false, onClick }: UseButtonProps) => (
  <WorkButton working={isBusy} className="self-start" disabled={disabled} onClick={onClick}>
    {isBusy ? 'Creating Draft...' : label}
  </WorkButton>
)
