import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import type { CreationSuiteKey } from '#ui/tools/creations/countSuites.ts'

/** The wizards of the suites that have one. Each first loads the data that its questions need. */
export type SuiteWizards = Readonly<Record<CreationSuiteKey, () => Promise<WizardConfig>>>
