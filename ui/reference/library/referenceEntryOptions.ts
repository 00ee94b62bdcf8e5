/*
 * Turns starter examples into choices for the wizard, behind a blank choice whose empty value
 * means no example.
 */
import type { WizardOption } from '#ui/kit/wizard/questions.ts'
import type { WorkflowType } from './referenceIndex.ts'
import { addressOfExample, listStarterExamples } from './starterExamples.ts'

/**
 * Cuts the list after it was sorted by rank, so the lowest ranked drop out.
 */
const MOST_OPTIONS = 20

/** Returns the wizard's options for the example to start from. */
export const buildReferenceEntryOptions = (
  workflowType: WorkflowType,
  { includeNonPlayer = true }: { includeNonPlayer?: boolean } = {},
): WizardOption[] => [
  { value: '', label: 'None — start from scratch' },
  ...listStarterExamples({ workflowType, includeNonPlayer })
    .slice(0, MOST_OPTIONS)
    .map(example => ({ value: addressOfExample(example), label: example.title || example.entryId })),
]
