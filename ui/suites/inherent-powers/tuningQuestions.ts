import { toNumberOr } from '#ui/records/looseValue.ts'

export interface TuningQuestion {
  question: string
  /** The value of an option is a parameter with its value, "stackCap:3". An empty one keeps the template's value. */
  options: readonly { value: string; label: string }[]
}

const tuning = (question: string, ...options: readonly (readonly [value: string, label: string])[]) => ({
  question,
  options: options.map(([value, label]) => ({ value, label })),
})

/** The wizard's question about the most important parameter of each template. */
const TUNING_QUESTIONS: ReadonlyMap<string, TuningQuestion> = new Map([
  [
    'simple-passive',
    tuning(
      'How often should the passive pulse?',
      ['', 'Canonical (100s — Gauntlet)'],
      ['activatePeriod:10', 'Every 10s — responsive'],
      ['activatePeriod:1', 'Every 1s — constant upkeep'],
    ),
  ],
  [
    'marker-clone',
    tuning(
      'How long should the marker window last?',
      ['', 'Canonical (0.75s)'],
      ['markerDuration:1.5', 'Longer (1.5s)'],
      ['markerDuration:3', 'Extended (3s)'],
    ),
  ],
  [
    'archetype-meter',
    tuning(
      'How strong should each meter point be?',
      ['', 'Canonical (2% damage per point — Fury)'],
      ['buffScale:0.01', 'Mild (1% per point)'],
      ['buffScale:0.03', 'Strong (3% per point)'],
    ),
  ],
  [
    'mode-click',
    tuning(
      'When should the mode switch on?',
      ['', 'Canonical (90 — near full)'],
      ['modeThreshold:60', 'Early (60)'],
      ['modeThreshold:99', 'Demanding (99)'],
    ),
  ],
  [
    'powerset-stacks',
    tuning(
      'How many stacks should the mechanic allow?',
      ['', 'Canonical (5 — Impulse)'],
      ['stackCap:3', 'Conservative (3)'],
      ['stackCap:10', 'High ceiling (10)'],
    ),
  ],
])

export const getTuningQuestion = (templateId: string): TuningQuestion | undefined => TUNING_QUESTIONS.get(templateId)

/** Returns the parameter and value of an answer as an object; an empty object for an empty answer. */
export function parseTuning(answer: string): Record<string, string | number> {
  const [, key, value = ''] = /^([^:]+):(.*)$/s.exec(answer.trim()) ?? []
  return key ? { [key]: toNumberOr(value, value) } : {}
}
