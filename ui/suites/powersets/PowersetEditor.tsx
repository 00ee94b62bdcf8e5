import { useQuery } from '@tanstack/react-query'
import { Link, useNavigate, useSearchParams } from 'react-router'
import { toast } from 'sonner'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { FailedState } from '#ui/kit/FailedState.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { textOf } from '#ui/records/looseValue.ts'
import { nameOf } from '#ui/records/recordNames.ts'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { createPowersetSeed } from '#ui/reference/powersets/powersetSeed.ts'
import { keepDraft } from './keptDrafts.ts'
import { PowersetEditorForm } from './PowersetEditorForm.tsx'

const BackToSuite = () => <BackLink to={pagePath('CreationSuiteHub')}>Back to Creation Suite</BackLink>

function tryKeepDraft(powerset: Powerset): boolean {
  try {
    keepDraft(powerset)
    return true
  } catch {
    toast.error('Could not save draft.')
    return false
  }
}

/** Nobody is asked which stock set to copy. */
function Origin({ powerset: { powers, extras } }: { powerset: Powerset }) {
  if (powers.length === 0) return 'There is no reference powerset for this class, so this one starts empty.'
  const lacking = powers.filter(({ attribMods }) => attribMods.length === 0).length
  return (
    <p>
      Copied from {textOf(extras.referenceSeed?.sourceInternalName).replaceAll('_', ' ')}, the first set of this kind.{' '}
      {lacking > 0 && `${lacking} of its ${powers.length} powers have no effects yet. `}
      For another beginning, see the <Link to={pagePath('StarterExamples')}>starter examples</Link>.
    </p>
  )
}

/** Begins a powerset from the answers in the page's address. */
export function PowersetEditor() {
  const [query] = useSearchParams()
  const navigate = useNavigate()
  const answerOf = (name: string) => query.get(name) ?? ''
  const answers = {
    archetype: answerOf('archetype'),
    slot: answerOf('slot'),
    mode: answerOf('mode') || 'scratch',
    displayName: answerOf('displayName'),
    internalName: answerOf('internalName'),
  }
  const { data: seed, error } = useQuery({
    queryKey: ['powersetSeed', answers],
    queryFn: () => createPowersetSeed(answers),
    staleTime: Infinity,
    gcTime: 0,
  })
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
  if (!seed)
    return (
      <PageContainer size="wide">
        <LoadingState label="Loading powerset workspace" />
      </PageContainer>
    )

  const isTemplate = answers.mode === 'template'
  const theme = answerOf('theme')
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
          <Origin powerset={seed} />
        </Notice>
      )}
      <PowersetEditorForm
        key={JSON.stringify(answers)}
        initialPowerset={seed}
        onSaveDraft={tryKeepDraft}
        onGoOn={({ name }) => void navigate(pagePath(`CreatePowerset?draft=${encodeURIComponent(name)}`))}
      />
    </PageContainer>
  )
}
