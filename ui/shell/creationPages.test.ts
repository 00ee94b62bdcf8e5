import { expect, test } from 'vitest'
import { MAX_WIZARD_QUESTIONS } from '#ui/kit/wizard/wizardConfig.ts'
import { WIZARD_REGISTRY } from './creationPages.tsx'

test.each(Object.entries(WIZARD_REGISTRY))(
  '%s: nobody is asked more questions than they have patience for',
  async (_, load) => {
    const { questions } = await load()
    expect(questions.length).toBeLessThanOrEqual(MAX_WIZARD_QUESTIONS)
  },
)
