import { LoaderCircle } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { starterLabelTone } from '../details/suiteTypes.ts'
import type { BuiltInTemplate, ReferenceExample } from '../examples/exampleRecord.ts'

interface TemplateCardProps {
  template: BuiltInTemplate
  isBusy: boolean
  onSelect: (template: BuiltInTemplate) => void
}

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
  isBusy: boolean
  onSelect: (example: ReferenceExample) => void
  onOpenDetails: (example: ReferenceExample) => void
}

export const ReferenceExampleCard = (props: ReferenceExampleCardProps) => {
  const { referenceExample, isBusy, onSelect, onOpenDetails } = props
  const { name, difficulty, description, contentType, filePath, data } = referenceExample
  return (
    <Card title={name}>
      {data.targetName && <code className="text-sm break-all text-muted">Internal: {data.targetName}</code>}
      <p className="tm-row">
        {data.exampleCategoryLabel && <StatusPill variant="active">{data.exampleCategoryLabel}</StatusPill>}
        {data.starterLabel && (
          <StatusPill variant={starterLabelTone(data.starterLabel)}>{data.starterLabel}</StatusPill>
        )}
        {data.powerCountLabel && <StatusPill>{data.powerCountLabel}</StatusPill>}
        <StatusPill variant={difficultyTone(difficulty)}>{difficulty}</StatusPill>
        <StatusPill>{contentType}</StatusPill>
        {data.archetypeLabel && <StatusPill>{data.archetypeLabel}</StatusPill>}
      </p>
      {data.subtitle && <p className="text-sm text-muted">{data.subtitle}</p>}
      <p className="grow">{description || 'Curated starter example'}</p>
      {data.previewSummary && (
        <p className="rounded-lg border border-line bg-surface px-3 py-2 text-sm text-muted">{data.previewSummary}</p>
      )}
      <code title={filePath} className="truncate text-xs text-muted">
        {filePath}
      </code>
      <div className="tm-row">
        <Button size="small" onClick={() => onOpenDetails(referenceExample)}>
          Preview Details
        </Button>
        <UseButton
          label="Use this Example"
          isBusy={isBusy}
          disabled={!data.rawContent}
          onClick={() => onSelect(referenceExample)}
        />
      </div>
    </Card>
  )
}

const DIFFICULTY_TONES: ReadonlyMap<string, StatusTone> = new Map([
  ['beginner', 'success'],
  ['advanced', 'warning'],
])

export const difficultyTone = (difficulty: string): StatusTone =>
  DIFFICULTY_TONES.get(difficulty.toLowerCase()) ?? 'info'

const Card = ({ title, children }: { title: string; children: ReactNode }) => (
  <li className="flex min-w-0 flex-col gap-2 rounded-xl border border-line bg-surface p-4">
    <h4 className="font-semibold">{title}</h4>
    {children}
  </li>
)

interface UseButtonProps {
  label: string
  isBusy: boolean
  disabled?: boolean
  onClick: () => void
}

const UseButton = ({ label, isBusy, disabled = false, onClick }: UseButtonProps) => (
  <Button size="small" className="self-start" disabled={disabled || isBusy} onClick={onClick}>
    {isBusy && <LoaderCircle aria-hidden className="animate-spin" />}
    {label}
  </Button>
)
