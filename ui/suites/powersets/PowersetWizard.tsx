/*
 * Shows the powerset questions and leads on to the next page. Completing them passes the answers
 * to completionRoute, which gives the address to open. Skipping goes to the plain create form
 * without any answers, and cancelling returns to the hub.
 */
import { useNavigate } from 'react-router'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { CreationWizard } from '#ui/kit/wizard/CreationWizard.tsx'
import { completionRoute } from '#ui/kit/wizard/wizardConfig.ts'
import { POWERSET_WIZARD } from './wizard.ts'

/** The page with the wizard for a new powerset. */
export function PowersetWizard() {
  const navigate = useNavigate()
  // This display name is the one of the wizard's config, used in the title, and not a name the
  // user has entered.
  const { displayName, description, questions } = POWERSET_WIZARD
  return (
    <PageContainer size="narrow">
      <CreationWizard
        title={`Create New ${displayName}`}
        description={description}
        questions={questions}
        completeLabel="Open DEF Editor"
        skipTo={pagePath('CreatePowerset')}
        onCancel={() => void navigate(pagePath('CreationSuiteHub'))}
        onComplete={answers => void navigate(completionRoute(POWERSET_WIZARD, answers))}
      />
    </PageContainer>
  )
}
