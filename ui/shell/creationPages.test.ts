/*
 * Loads each registered wizard through its own loader, so a loader that rejects fails its test
 * too.
 */
import { expect, test } from 'vitest'
import { MAX_WIZARD_QUESTIONS } from '#ui/kit/wizard/wizardConfig.ts'
import { WIZARD_REGISTRY } from './creationPages.tsx'

test.each(Object.entries(WIZARD_REGISTRY))('the wizard of %s asks no more questions than allowed', async (_, load) => {
  const { questions } = await load()
  expect(questions.length).toBeLessThanOrEqual(MAX_WIZARD_QUESTIONS)
})
