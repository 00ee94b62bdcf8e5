import { pagePath } from '#ui/kit/pages.ts'

interface StoredPowerset {
  readonly id: string
  readonly powers?: unknown
}

/** Decides which steps of the checklist are done. */
export interface OnboardingContent {
  powersets: readonly StoredPowerset[]
  hasDeployed: boolean
}

export interface OnboardingStep {
  id: string
  label: string
  description: string
  done: boolean
  linkLabel: string
  linkTo: string
}

const hasPowers = ({ powers }: StoredPowerset) => Array.isArray(powers) && powers.length > 0

/** Returns the steps from the first powerset to a deploy, and whether each is done. */
export function onboardingSteps({ powersets, hasDeployed }: OnboardingContent): OnboardingStep[] {
  const [first] = powersets
  const somePowers = powersets.some(hasPowers)
  const create = { linkLabel: 'Create Powerset', linkTo: pagePath('CreatePowerset') }
  return [
    {
      id: 'create_powerset',
      label: 'Create your first Powerset',
      description: 'Start by defining a custom powerset — the container for your powers.',
      done: first !== undefined,
      ...create,
    },
    {
      id: 'add_power',
      label: 'Add at least 1 Power to a Powerset',
      description: 'Open your powerset and add individual powers with stats and effects.',
      done: somePowers,
      ...(first ? { linkLabel: 'Edit Powerset', linkTo: pagePath(`CreatePowerset?id=${first.id}`) } : create),
    },
    {
      id: 'compile_check',
      label: 'Validate your content',
      description: 'Open your created item and run validation before trying to deploy it.',
      // Results of checks are not stored, so this step is done as soon as there is something to check.
      done: somePowers,
      ...(first ? { linkLabel: 'View Powerset', linkTo: pagePath(`ViewPowerset?id=${first.id}`) } : create),
    },
    {
      id: 'export',
      label: 'Prove and deploy through Server Suite',
      description: 'Run readiness first, then use one-click deploy when the route is READY.',
      done: hasDeployed,
      linkLabel: 'Open Server Suite',
      linkTo: pagePath('LauncherSuite'),
    },
  ]
}
