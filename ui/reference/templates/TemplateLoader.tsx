/*
 * Joins the loader panel to the saved templates of one type of record. The panel holds the search
 * text and whether it is open, and passes the text and a close function down. The list narrows the
 * templates by them and sends the data of the chosen one back up to the form.
 */
import { LoadableItem, LoaderPanel } from './LoaderPanel.tsx'
import { matchesSearch, useTemplates } from './templates.ts'
import { TemplateWords } from './TemplateWords.tsx'

interface TemplateLoaderProps {
  entityType: string
  /** Applies the template's fields to the form. */
  onApplyTemplate: (templateData: object) => void
}

/** Fills the current form from a saved template. */
export const TemplateLoader = ({ entityType, onApplyTemplate }: TemplateLoaderProps) => (
  <LoaderPanel button="Load from Template" title="Available Templates" items="templates">
    {(search, close) => (
      <TemplateList
        entityType={entityType}
        search={search}
        onLoad={templateData => {
          onApplyTemplate(templateData)
          close()
        }}
      />
    )}
  </LoaderPanel>
)

interface TemplateListProps {
  entityType: string
  search: string
  onLoad: (templateData: object) => void
}

function TemplateList({ entityType, search, onLoad }: TemplateListProps) {
  const { data, error } = useTemplates()
  // Comes before the check for data, because a load that failed without data would otherwise be
  // shown as still loading.
  if (error) return <p className="text-danger">The templates could not be read: {error.message}</p>
  if (!data) return <p className="text-muted">Loading templates...</p>

  // Kept apart from the search result, so that the empty list can give its reason. With three
  // templates of this type and no match it says "No matching templates", with none of this type
  // "No templates yet".
  const ofThisPage = data.filter(template => template.entityType === entityType)
  const found = ofThisPage.filter(template => matchesSearch(template, search))
  if (found.length === 0)
    return <p className="text-muted">{ofThisPage.length === 0 ? 'No templates yet' : 'No matching templates'}</p>

  return (
    <ul className="grid max-h-96 gap-2 overflow-auto">
      {found.map(template => (
        <LoadableItem key={template.id} name={template.name} onLoad={() => onLoad(template.templateData)}>
          <TemplateWords template={template} />
        </LoadableItem>
      ))}
    </ul>
  )
}
