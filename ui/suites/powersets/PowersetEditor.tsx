/*
 * Turns the answers in the page's address into a starting powerset and opens it in the editor
 * form. The address is the shared state: choosing another stock set rewrites its reference
 * parameter, which changes the query key and loads a new seed. The header and the notice stay
 * visible during that load, but the form is taken away until the new seed has arrived. Drafts are
 * written through tryKeepDraft, whose result tells the form whether it may go on.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { Link, useNavigate, useSearchParams } from 'react-router'
import { toast } from 'sonner'
import { storageManager } from '#ui/data/storageManager.ts'
import { lastPathSegment } from '#ui/defs/text/categoryKey.ts'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { counted } from '#ui/kit/counted.ts'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { LoadingPage } from '#ui/kit/LoadingPage.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import { stockClassOf } from '#ui/reference/powersets/powersetCategory.ts'
import { createPowersetSeed, type PowersetAnswers } from '#ui/reference/powersets/powersetSeed.ts'
import { listReferencePowersets } from '#ui/reference/powersets/referencePowersets.ts'
import { keepDraft } from './keptDrafts.ts'
import { PowersetEditorForm } from './PowersetEditorForm.tsx'

const BackToSuite = () => <BackLink to={pagePath('CreationSuiteHub')}>Back to Creation Suite</BackLink>

/**
 * Turns the error that keepDraft throws into a message and false. The form relies on that result,
 * so that it neither marks unsaved work as kept nor leaves the page.
 */
function tryKeepDraft(powerset: Powerset): boolean {
  try {
    keepDraft(powerset)
    return true
  } catch {
    toast.error('Could not save draft.')
    return false
  }
}

/** Loads the powerset that a workspace starts with, and the stock sets that it can be copied from. */
async function loadWorkspace(answers: PowersetAnswers) {
  const seed = await createPowersetSeed(answers)
  // Only a template has stock sets to choose from. Other modes finish here, without reading the
  // stored archetypes.
  if (answers.mode !== 'template') return { seed, references: [] }
  // The answered class can be one of the user's own, so their archetypes are needed to find the
  // stock class whose sets are listed.
  const stockClass = stockClassOf(answers.archetype, await storageManager.list('Archetype'))
  return { seed, references: await listReferencePowersets(stockClass, answers.slot) }
}

interface OriginProps {
  powers: Powerset['powers']
  references: readonly string[]
}

/**
 * Shows which stock set was copied, and lets the user choose another. The wizard doesn't ask for one, so it starts with
 * the first.
 */
function Origin({ powers, references }: OriginProps) {
  // A choice is stored in the address and not in local state. The existing parameters are copied
  // into the new query, because setting the reference alone would drop the other answers.
  const [query, setQuery] = useSearchParams()
  // Also the value shown in the list while the address names no reference.
  const [first] = references
  if (!first) return 'There is no reference powerset for this class, so this one starts empty.'
  // For display only, so that a last segment such as Fire_Blast reads "Fire Blast". The options
  // keep the full path as their value.
  const inWords = (path: string) => lastPathSegment(path).replaceAll('_', ' ')
  // Counts the powers without any attribMods. With 1 of 9 the sentence uses "has", with 2 of 9
  // "have", and with 0 it is left out.
  const lacking = powers.filter(({ attribMods }) => attribMods.length === 0).length
  return (
    <div className="tm-row">
      <p>Copied from {references.length === 1 && `${inWords(first)}, the only set of this kind.`}</p>
      {references.length > 1 && (
        <Select
          aria-label="Stock powerset to copy"
          className="w-44"
          value={query.get('reference') ?? first}
          options={references.map(path => ({ value: path, label: inWords(path) }))}
          onChange={path => setQuery({ ...Object.fromEntries(query), reference: path })}
        />
      )}
      <p>
        {lacking > 0 &&
          `${lacking} of its ${counted(powers.length, 'power')} ${lacking === 1 ? 'has' : 'have'} no effects yet. `}
        For another beginning, see the <Link to={pagePath('StarterExamples')}>starter examples</Link>.
      </p>
    </div>
  )
}

/** The editor that opens after the wizard, with a powerset made from the answers in the page's address. */
export function PowersetEditor() {
  const [query] = useSearchParams()
  const navigate = useNavigate()
  // A missing parameter reads as empty text, so the answers are strings throughout.
  const answerOf = (name: string) => query.get(name) ?? ''
  // Built anew on each render, which is harmless for the query because React Query compares keys
  // by content. Everything the loading depends on has to be in here. The theme is left out because
  // it is only displayed.
  const answers = {
    archetype: answerOf('archetype'),
    slot: answerOf('slot'),
    mode: answerOf('mode') || 'scratch',
    displayName: answerOf('displayName'),
    internalName: answerOf('internalName'),
    reference: answerOf('reference'),
  }
  // With an infinite stale time, returning to the window doesn't fetch a new seed under a form
  // that is being edited. With a cache time of 0, an unused seed is dropped, so a later visit
  // makes a fresh one.
  const { data, error, isPlaceholderData } = useQuery({
    queryKey: ['powersetSeed', answers],
    queryFn: () => loadWorkspace(answers),
    staleTime: Infinity,
    gcTime: 0,
    // Keeps the page, and with it the choice of a stock set, while another set is loading.
    placeholderData: keepPreviousData,
  })
  // Has to come before the check for data: a failed load has none, and would otherwise look like
  // one that never ends.
  if (error)
    return (
      <PageContainer size="wide">
        <BackToSuite />
        <FailedState
          title="Unable to load workspace."
          description={error.message || 'Failed to load powerset workspace.'}
        />
      </PageContainer>
    )
  // Reached on the first load only, since later loads keep the previous data as a placeholder.
  if (!data) return <LoadingPage label="Loading powerset workspace" />

  // While another set is loading, these still belong to the previous one.
  const { seed, references } = data
  const isTemplate = answers.mode === 'template'
  const theme = answerOf('theme')
  // The form is hidden while the data is a placeholder, because it would otherwise start with the
  // old seed under the new key. The key is made from the answers: it remounts the form for each
  // new seed, which the form reads only when it mounts.
  return (
    <PageContainer size="wide">
      <BackToSuite />
      <header className="tm-row mb-4">
        <h1 className="text-2xl font-semibold">{nameOf(seed)}</h1>
        {seed.archetypeTarget && <StatusPill variant="info">{seed.archetypeTarget}</StatusPill>}
        {seed.type && <StatusPill>{seed.type}</StatusPill>}
        <StatusPill variant={isTemplate ? 'success' : 'default'}>{isTemplate ? 'Template' : 'Scratch'}</StatusPill>
        {theme && <StatusPill variant="warning">Theme: {theme}</StatusPill>}
        <p className="basis-full text-muted">
          Edit the DEF structure below. Field names are locked; only values can be changed.
        </p>
      </header>
      {isTemplate && (
        <Notice tone="info" className="mb-4">
          <Origin powers={seed.powers} references={references} />
        </Notice>
      )}
      {!isPlaceholderData && (
        <PowersetEditorForm
          key={JSON.stringify(answers)}
          initialPowerset={seed}
          onSaveDraft={tryKeepDraft}
          onGoOn={({ name }) => void navigate(pagePath(`CreatePowerset?draft=${encodeURIComponent(name)}`))}
        />
      )}
    </PageContainer>
  )
}
