/*
 * Opens a new archetype from the parameters in the address and lets the user edit it in tabs.
 * ArchetypeEditor looks up the base class and offers the wizard if it finds none; otherwise it
 * mounts Workspace. Workspace builds the first record from the query once and gives it to
 * useRecordEditor. From then on the page shows the record of that editor, which the tabs and the
 * draft banner also work with.
 */
import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { ArchetypeCatalogEntry } from '#ui/records/archetypes/stockClass.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import { NewTemplate } from '#ui/reference/templates/NewTemplate.tsx'
import { DraftRecoveryBanner } from '#ui/tools/drafts/DraftRecoveryBanner.tsx'
import { TabsFrame } from '#ui/tools/editor/TabsFrame.tsx'
import { useRecordEditor } from '#ui/tools/editor/useRecordEditor.ts'
import { baseOf } from '../builder/chooseBase.ts'
import { createArchetypeWorkspace } from './archetypeWorkspace.ts'
import { FREE_NAME, LOCKED_NAME } from './workspaceSuite.tsx'

const HUB = pagePath('CreationSuiteHub')

/** The editor that opens after the wizard, with a copy of the chosen stock class. */
export function ArchetypeEditor() {
  const [query] = useSearchParams()
  // A missing parameter becomes '', so the title below can tell "none chosen" from an id that
  // wasn't found.
  const baseId = query.get('baseArchetypeId') ?? ''
  const base = getArchetypeById(baseId)
  if (!base)
    return (
      <PageContainer>
        <EmptyState
          title={baseId ? `Reference archetype "${baseId}" not found.` : 'No reference archetype chosen yet'}
          description="This editor works on a copy of one of the game's classes. A few questions lead to it."
        >
          <ButtonLink to={pagePath('SuiteWizard?suite=archetypes')} variant="primary">
            Start the Wizard
          </ButtonLink>
          <ButtonLink to={HUB}>Back to Hub</ButtonLink>
        </EmptyState>
      </PageContainer>
    )
  // The answers in the address are read only once, so another address needs a new workspace.
  return <Workspace key={query.toString()} base={base} query={query} />
}

/**
 * Uses || and not ??, so that a parameter that is present but empty gets the default too. A
 * missing or empty hpScale becomes 0 and unreadable text becomes NaN; both leave the hit points as
 * inherited.
 */
const startOf = (query: URLSearchParams, base: ArchetypeCatalogEntry) =>
  createArchetypeWorkspace(
    {
      displayName: query.get('displayName') || 'New Archetype',
      internalName: query.get('internalName') || 'NewArchetype',
      faction: query.get('faction') || 'Hero',
      mode: query.get('mode') === 'scratch' ? 'scratch' : 'template',
      hpScale: Number(query.get('hpScale')),
    },
    base,
  )

function Workspace({ base, query }: { base: ArchetypeCatalogEntry; query: URLSearchParams }) {
  const navigate = useNavigate()
  // The function runs only when the component mounts. Later renders keep the same record, and a
  // changed query has no effect on it without a new key.
  const [initial] = useState<ArchetypeRecord>(() => startOf(query, base))
  // Holds the array itself in state, so that the banner gets the same one at every render and not
  // a new array around the same record.
  const [startRecords] = useState([initial])
  // The address gives just the first position of the switch. Moving it is not written back to the
  // address.
  const [isAdvanced, setAdvanced] = useState(query.get('advanced') === 'true')
  const [savesTemplate, setSavesTemplate] = useState(false)
  // Goes from false to true and not back. Otherwise the name field would be locked again as soon
  // as its error is gone, perhaps in the middle of typing.
  const [isNameFree, setNameFree] = useState(false)
  const suite = isNameFree ? FREE_NAME : LOCKED_NAME
  // The callback gets an object with an id and opens the page that shows that archetype. The
  // result of navigate can be a promise, and void marks it as not awaited.
  const editor = useRecordEditor(suite, null, initial, ({ id }) => void navigate(pagePath(`ViewArchetype?id=${id}`)))
  // The check below sets state during rendering, on which React renders this component again at
  // once. Its test of isNameFree comes first so that this happens one time; without it the
  // rendering would repeat for as long as the error lasts. Warnings, and errors of other fields,
  // don't unlock the name.
  const { record, issues } = editor
  // Unlocks a name that can't be stored: it has to be corrected here, or the class could never be saved.
  if (!isNameFree && issues.some(({ severity, field }) => severity === 'error' && field === 'name')) setNameFree(true)

  // The heading follows the edited record, not the query. The base from the address is named only
  // if none is found for the record.
  return (
    <PageContainer size="wide" className="grid gap-4">
      <div className="tm-row">
        <BackLink to={HUB}>Back to Creation Suite</BackLink>
        <DraftRecoveryBanner entityType="Archetype" startRecords={startRecords} onRecover={editor.takeDraft} />
      </div>
      <header className="flex flex-wrap items-center gap-4">
        <div className="mr-auto">
          <h1 className="text-2xl font-semibold">{record.displayName || 'New Archetype'}</h1>
          <p className="text-muted">Source-faithful archetype editor • Based on {baseOf(record)?.id ?? base.id}</p>
        </div>
        <label className="flex items-center gap-2 rounded-lg border border-line px-3 py-2">
          Advanced
          <Switch checked={isAdvanced} onChange={setAdvanced} />
        </label>
      </header>
      <Panel>
        <TabsFrame
          suite={suite}
          editor={editor}
          isExpert={isAdvanced}
          saveTemplateLabel="Save as Template"
          onSaveTemplate={() => setSavesTemplate(true)}
        />
      </Panel>
      {savesTemplate && <NewTemplate entityType="Archetype" record={record} onDone={() => setSavesTemplate(false)} />}
    </PageContainer>
  )
}
