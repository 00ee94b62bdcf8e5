import { LayoutTemplate, X } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { matchesSearch, useTemplates } from './templates.ts'
import { TemplateWords } from './TemplateWords.tsx'

interface TemplateLoaderProps {
  entityType: string
  /** Lays the template's fields over the form. */
  onApplyTemplate: (templateData: object) => void
}

/** Pours a saved template into the form it stands on. */
export function TemplateLoader({ entityType, onApplyTemplate }: TemplateLoaderProps) {
  const [isOpen, setOpen] = useState(false)
  const [search, setSearch] = useState('')

  if (!isOpen)
    return (
      <Button className="justify-self-start" onClick={() => setOpen(true)}>
        <LayoutTemplate aria-hidden />
        Load from Template
      </Button>
    )

  return (
    <section aria-label="Available Templates" className="grid gap-3 rounded-xl border border-line bg-surface p-4">
      <header className="flex items-start justify-between gap-4">
        <div>
          <h2 className="font-semibold">Available Templates</h2>
          <p className="text-sm text-muted">Load a saved configuration</p>
        </div>
        <IconButton label="Close" size="small" onClick={() => setOpen(false)}>
          <X aria-hidden />
        </IconButton>
      </header>
      <Input
        type="search"
        aria-label="Search templates"
        placeholder="Search templates..."
        autoFocus
        value={search}
        onChange={setSearch}
      />
      <TemplateList
        entityType={entityType}
        search={search}
        onLoad={templateData => {
          onApplyTemplate(templateData)
          setOpen(false)
        }}
      />
    </section>
  )
}

interface TemplateListProps {
  entityType: string
  search: string
  onLoad: (templateData: object) => void
}

function TemplateList({ entityType, search, onLoad }: TemplateListProps) {
  const { data, error } = useTemplates()
  if (error) return <p className="text-danger">The templates could not be read: {error.message}</p>
  if (!data) return <p className="text-muted">Loading templates...</p>

  const ofThisPage = data.filter(template => template.entityType === entityType)
  const found = ofThisPage.filter(template => matchesSearch(template, search))
  if (found.length === 0)
    return <p className="text-muted">{ofThisPage.length === 0 ? 'No templates yet' : 'No matching templates'}</p>

  return (
    <ul className="grid max-h-96 gap-2 overflow-auto">
      {found.map(template => (
        <li key={template.id} className="flex items-start justify-between gap-4 rounded-lg border border-line p-3">
          <div className="min-w-0">
            <p className="font-medium">{template.name}</p>
            <TemplateWords template={template} />
          </div>
          <Button size="small" aria-label={`Load ${template.name}`} onClick={() => onLoad(template.templateData)}>
            Load
          </Button>
        </li>
      ))}
    </ul>
  )
}
