/*
 * Shows the saved templates with a search box and buttons for their type. The page component holds
 * the search text and the chosen type and hands both to the list, which loads the templates,
 * filters them at each render and makes a card for each match. The list also remembers whose
 * version history is open. When a version is restored, the cached template records are refreshed.
 */
import { useState } from 'react'
import { refreshRecords } from '#ui/data/cachedRecords.ts'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { matchesSearch, useTemplates } from '#ui/reference/templates/templates.ts'
import { TemplateVersionHistory } from '#ui/reference/templates/TemplateVersionHistory.tsx'
import { TemplateCard } from './TemplateCard.tsx'

/**
 * The choice without an entity type lets templates of every type through. Labels must differ,
 * because they are also the React keys of the buttons.
 */
const TYPES = [
  { label: 'All Types', entityType: undefined },
  { label: 'Powerset', entityType: 'Powerset' },
  { label: 'Archetype', entityType: 'Archetype' },
] as const

export function ManageTemplates() {
  const [search, setSearch] = useState('')
  // Holds the chosen object of `TYPES` itself, because the buttons compare by identity to find the
  // pressed one; an equal copy would leave none pressed.
  const [type, setType] = useState<(typeof TYPES)[number]>(TYPES[0])

  return (
    <PageContainer>
      <PageHeader title="Template Management" subtitle="Manage your saved templates for quick reuse" />
      <div className="grid gap-4">
        <Panel className="grid gap-3" padding="sm">
          <h2 className="font-semibold">Search & Filter</h2>
          <div className="flex flex-wrap gap-3">
            <Input
              type="search"
              aria-label="Search templates"
              placeholder="Search templates..."
              className="flex-1 basis-64"
              value={search}
              onChange={setSearch}
            />
            <div role="group" aria-label="Type" className="flex gap-2">
              {TYPES.map(choice => (
                <Button
                  key={choice.label}
                  variant={choice === type ? 'primary' : 'default'}
                  aria-pressed={choice === type}
                  onClick={() => setType(choice)}
                >
                  {choice.label}
                </Button>
              ))}
            </div>
          </div>
        </Panel>
        <TemplateList search={search} entityType={type.entityType} />
      </div>
    </PageContainer>
  )
}

function TemplateList({ search, entityType }: { search: string; entityType: string | undefined }) {
  const { data: templates, error, refetch } = useTemplates()
  // The id of the template whose history is open, so there is at most one. With "a" open, a click
  // on "b" leaves only "b" open, and a second click on "b" closes it. The id stays while a search
  // hides the card, so the history is open again when the card returns.
  const [historyOf, setHistoryOf] = useState<string>()
  // Checked before the data, so that a failure offers the retry even if `templates` is set as
  // well.
  if (error)
    return (
      <FailedState
        title="The templates could not be read."
        description={error.message}
        onRetry={() => void refetch()}
      />
    )
  if (!templates) return <p className="text-muted">Loading templates...</p>
  // Tells having no templates at all from a search without a match, which can only be known after
  // the filter below.
  if (templates.length === 0)
    return (
      <EmptyState
        title="No templates yet. Create one when saving a configuration!"
        description="To begin with something ready-made, copy an example."
      >
        <ButtonLink to={pagePath('StarterExamples')} variant="primary">
          Start from an Example
        </ButtonLink>
      </EmptyState>
    )

  const listed = templates.filter(
    template => matchesSearch(template, search) && (!entityType || template.entityType === entityType),
  )
  if (listed.length === 0) return <EmptyState title="No matching templates found." />

  // A history element is created for each card, but React mounts it only where the card renders
  // its children, so a closed card runs none of its code.
  return listed.map(template => (
    <TemplateCard
      key={template.id}
      template={template}
      showsHistory={template.id === historyOf}
      onToggleHistory={() => setHistoryOf(template.id === historyOf ? undefined : template.id)}
    >
      <TemplateVersionHistory
        templateId={template.id}
        templateName={template.name}
        onVersionRestore={() => void refreshRecords('Template')}
      />
    </TemplateCard>
  ))
}
