/*
 * Offers the known effect files in a searchable list, and fills the animation's fields from the
 * one that is picked. The picker holds the search text and passes a deferred copy of it to the
 * memoized list, so that typing stays quick while the long list renders later. A pick goes back by
 * its id, which is looked up in the catalog and applied to the record.
 */
import { memo, useDeferredValue, useState } from 'react'
import { Field } from '#ui/kit/form/Field.tsx'
import { useFieldControl } from '#ui/kit/form/fieldControl.ts'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { Input } from '#ui/kit/form/Input.tsx'
import { changeTogether } from '#ui/kit/form/offerUndo.ts'
import { OwnDefinitionsLink } from '#ui/kit/OwnDefinitionsLink.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { collator } from '#ui/records/collation.ts'
import {
  groupPfxTemplatesByTheme,
  isCatalogMadeUp,
  listPfxTemplates,
  searchPfxTemplates,
} from '#ui/reference/animations/animationCatalog.ts'
import { applyPfxTemplate } from './applyPfxTemplate.ts'

/**
 * Limits a search only. With a blank search the list shows the whole catalog.
 */
const MOST_FOUND = 200

/** Fills the animation from one of the known effect files. */
export function PfxTemplatePicker({ record, onChange }: OwnRowProps<AnimationRecord>) {
  const [search, setSearch] = useState('')
  const { sourceTemplateId } = record
  return (
    <div className="tm-inner">
      <Field label="Search templates">
        <Input type="search" placeholder="fire, archery, villain..." value={search} onChange={setSearch} />
      </Field>
      <Field
        label="Template"
        note={
          sourceTemplateId
            ? `Loaded from ${sourceTemplateId}.pfx. Tweak any field below.`
            : isCatalogMadeUp() && (
                <>
                  They are made up. <OwnDefinitionsLink />.
                </>
              )
        }
      >
        <TemplateSelect
          search={useDeferredValue(search)}
          value={sourceTemplateId}
          onPick={id => {
            const template = listPfxTemplates().find(one => one.id === id)
            // An id that is not in the catalog changes nothing. The template is applied to the
            // newest record through an updater, not to the record of this render.
            if (template)
              changeTogether(
                onChange,
                now => applyPfxTemplate(now, template),
                `${template.name} has filled the fields of the animation.`,
              )
          }}
        />
      </Field>
    </div>
  )
}

interface TemplateSelectProps {
  search: string
  value: string
  /**
   * The comparison of the memo ignores this callback, so the list may go on using one from an
   * earlier render. The callback must therefore not depend on the record that it was created with.
   */
  onPick: (id: string) => void
}

/**
 * The list of effect files. It renders again only for another search or choice, because a server has thousands of them.
 */
const TemplateSelect = memo(
  function TemplateSelect({ search, value, onPick }: TemplateSelectProps) {
    // If the search leaves out the chosen template, the select falls back to its placeholder. The
    // record keeps its template all the same.
    const found = search.trim() ? searchPfxTemplates(search, MOST_FOUND) : listPfxTemplates()
    // Sorts the themes by their names for display. The order of the templates within a theme stays
    // as the grouping gives it.
    const groups = [...groupPfxTemplatesByTheme(found)].toSorted(([one], [other]) => collator.compare(one, other))
    return (
      <select
        className="tm-input"
        value={found.some(({ id }) => id === value) ? value : ''}
        onChange={event => onPick(event.target.value)}
        {...useFieldControl()}
      >
        <option value="" disabled hidden>
          {found.length > 0 ? 'Select a template to copy its PFX fields...' : 'No templates found'}
        </option>
        {groups.map(([theme, templates]) => (
          <optgroup key={theme} label={theme}>
            {templates.map(({ id, name }) => (
              <option key={id} value={id}>
                {name}
              </option>
            ))}
          </optgroup>
        ))}
      </select>
    )
  },
  (before, now) => before.search === now.search && before.value === now.value,
)
