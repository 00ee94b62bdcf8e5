import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'
import type { CreationSuiteKey } from '#ui/tools/creations/countSuites.ts'

/** The questions of each suite that has some, with whatever they need loaded before them. */
export type SuiteWizards = Readonly<Partial<Record<CreationSuiteKey, () => Promise<WizardConfig>>>>
