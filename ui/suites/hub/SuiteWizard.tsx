/*
 * Picks a suite by the "suite" parameter of the address, loads its wizard config and runs the
 * questions. Finishing turns the answers into the address of the editor, skipping goes to the
 * suite's form without them, and cancelling returns to the hub. An address without a known suite
 * ends in a notice with a link back.
 */
import { useSuspenseQuery } from '@tanstack/react-query'
import { useNavigate, useSearchParams } from 'react-router'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { CreationWizard } from '#ui/kit/wizard/CreationWizard.tsx'
import { completionRoute, type WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import { type CreationSuiteEntry, getCreationSuiteType } from './creationSuites.ts'
import type { SuiteWizards } from './suiteWizards.ts'

const HUB = pagePath('CreationSuiteHub')

/** Runs the wizard of the suite in the address, and opens the suite's editor with the answers. */
export function SuiteWizard({ wizards }: { wizards: SuiteWizards }) {
  const [query] = useSearchParams()
  const suite = getCreationSuiteType(query.get('suite'))
  if (!suite)
    return (
      <PageContainer>
        <Panel className="grid justify-items-start gap-3">
          <h1 className="text-2xl font-semibold">Unknown Creation Suite</h1>
          <p className="text-muted">
            No suite was specified. Return to the Creation Suite Hub to choose a content type.
          </p>
          <ButtonLink to={HUB} variant="primary">
            Back to Hub
          </ButtonLink>
        </Panel>
      </PageContainer>
    )

  // The key makes React start afresh when the address changes to another suite, so answers to one
  // wizard don't end up in the next. The loading sits in a component of its own because hooks
  // can't follow the early return above.
  return <LoadedWizard key={suite.key} suite={suite} load={wizards[suite.key]} />
}

function LoadedWizard({ suite, load }: { suite: CreationSuiteEntry; load: () => Promise<WizardConfig> }) {
  const navigate = useNavigate()
  // This suspends until the config is there, so the code below needs no loading state, but a
  // Suspense boundary must be above it. A failed load is thrown to the nearest error boundary. The
  // suite's key is part of the query key, or the suites would share one cached wizard.
  const { data: wizard } = useSuspenseQuery({ queryKey: ['wizard', suite.key], queryFn: load, staleTime: Infinity })
  return (
    <PageContainer size="narrow">
      <CreationWizard
        title={`Create New ${wizard.displayName}`}
        description={wizard.description}
        questions={wizard.questions}
        completeLabel="Open Editor"
        skipTo={suite.createPath}
        onCancel={() => void navigate(HUB)}
        onComplete={answers => void navigate(completionRoute(wizard, answers))}
      />
    </PageContainer>
  )
}
