/*
 * Collects the words for a template in one state object, which the fields change part by part.
 * Submitting trims the name, stores a version first if an existing template is being updated, and
 * then hands the request to onSave. The form itself does not save the template: its parent does
 * that and reports progress through isLoading.
 */
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import type { EntityRecord } from '#ui/records/entityRecord.ts'
import { TagsField } from './TagsField.tsx'
import { fileTemplateVersion } from './templateVersions.ts'

/** The user's input for a template. The page adds the record itself. */
export interface TemplateSaveRequest {
  /**
   * Trimmed and not empty by the time onSave gets it.
   */
  name: string
  description: string
  tags: string[]
  entityType: string
  isPublic: boolean
  /**
   * Stays empty for a new template, because its field is shown only with an existingTemplate.
   */
  versionNote: string
}

interface SaveTemplateFormProps {
  entityType: string
  onSave: (request: TemplateSaveRequest) => void
  /** Without it, the form has no button to cancel. */
  onCancel?: () => void
  /**
   * While true, the save button is disabled and submit returns at once.
   */
  isLoading?: boolean
  /**
   * Read for the first render only. A later change does not overwrite what the user has typed.
   */
  defaultName?: string
  /** The template that the save updates. A version is stored first. */
  existingTemplate?: EntityRecord<'Template'>
}

export function SaveTemplateForm(props: SaveTemplateFormProps) {
  const { entityType, onSave, onCancel, isLoading = false, defaultName = '', existingTemplate } = props
  const [request, setRequest] = useState<TemplateSaveRequest>({
    name: defaultName,
    description: '',
    tags: [],
    entityType,
    isPublic: false,
    versionNote: '',
  })
  // Merges into the newest state, not into the one of this render, so two changes in a row are
  // both kept.
  const change = (part: Partial<TemplateSaveRequest>) => setRequest(now => ({ ...now, ...part }))
  // The input keeps the raw text, so that a space can be typed between two words. " Fire Blaster "
  // is saved as "Fire Blaster", and a name of spaces alone becomes empty and blocks the save.
  const name = request.name.trim()

  const submit = async () => {
    // The same condition disables the button. It is repeated here for a submit that does not come
    // from a click.
    if (!name || isLoading) return
    const named = { ...request, name }
    // Must come before onSave, which may change the template. If storing the version fails, onSave
    // is not called.
    if (existingTemplate) await fileTemplateVersion(existingTemplate.id, named)
    onSave(named)
  }

  return (
    <Panel>
      <form
        aria-label="Save as Template"
        className="grid gap-5"
        onKeyDown={event => event.key === 'Escape' && onCancel?.()}
        onSubmit={event => {
          // Without this the browser would send the form and load the page anew.
          event.preventDefault()
          void submit()
        }}
      >
        <header>
          <h2 className="text-xl font-semibold">Save as Template</h2>
          <p className="text-muted">Save this configuration for quick reuse</p>
        </header>
        <div className="form-grid">
          <Field label="Template Name *">
            <Input
              autoFocus
              placeholder="e.g., Fire Blaster Template"
              value={request.name}
              onChange={text => change({ name: text })}
            />
          </Field>
          <TagsField tags={request.tags} onChange={tags => change({ tags })} />
          <Field label="Description" className="col-span-full">
            <Textarea
              placeholder="What is this template for?"
              value={request.description}
              onChange={description => change({ description })}
            />
          </Field>
          {existingTemplate && (
            <Field label="Version Notes (Optional)" className="col-span-full">
              <Textarea
                placeholder="Describe what changed in this update..."
                value={request.versionNote}
                onChange={versionNote => change({ versionNote })}
              />
            </Field>
          )}
        </div>
        <footer className="flex flex-wrap items-center justify-between gap-4">
          <label className="flex items-center gap-3">
            <Switch checked={request.isPublic} onChange={isPublic => change({ isPublic })} />
            <span>
              <span className="block font-medium">Make Public</span>
              <span className="block text-sm text-muted">Share this template with the community</span>
            </span>
          </label>
          <div className="tm-row">
            {onCancel && <Button onClick={onCancel}>Cancel</Button>}
            <Button type="submit" variant="primary" disabled={!name || isLoading}>
              {isLoading ? 'Saving...' : 'Save Template'}
            </Button>
          </div>
        </footer>
      </form>
    </Panel>
  )
}
