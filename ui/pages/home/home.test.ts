/*
 * Tests two parts of the onboarding checklist: which steps are done and where they link, and how
 * the hidden flag is read, carried over and written.
 */
import { beforeEach, expect, test } from 'vitest'
import { localStore } from '#ui/data/localStore.ts'
import { openTestStorage } from '#ui/data/testStorage.ts'
import { readChecklistHidden, writeChecklistHidden } from './checklistHidden.ts'
import { onboardingSteps } from './onboardingSteps.ts'

// `void` drops the result, because Vitest would take a returned function for a cleanup to call
// after the test.
beforeEach(() => void openTestStorage())

const NOTHING = { powersets: [], hasDeployed: false }
const bare = { id: 'a', powers: [] }
const full = { id: 'b', powers: [{ name: 'Made_Up' }] }

// The third column joins the numbers of the done steps, so "123" means all but the deploy. The
// links lead to the first powerset even if a later one has the powers.
test.each([
  ['nothing made', {}, '', '/CreatePowerset', '/CreatePowerset'],
  ['a powerset without powers', { powersets: [bare] }, '1', '/CreatePowerset?id=a', '/ViewPowerset?id=a'],
  ['powers in a later powerset', { powersets: [bare, full] }, '123', '/CreatePowerset?id=a', '/ViewPowerset?id=a'],
  ['a deploy of something else', { hasDeployed: true }, '4', '/CreatePowerset', '/CreatePowerset'],
])('the checklist with %s', (_, made, done, edit, view) => {
  const steps = onboardingSteps({ ...NOTHING, ...made })
  expect(steps.flatMap((step, index) => (step.done ? index + 1 : [])).join('')).toBe(done)
  expect(steps.map(step => step.linkTo)).toEqual(['/CreatePowerset', edit, view, '/LauncherSuite'])
})

// The last column is what the current key holds after the read: a legacy value is copied there,
// but never over an existing one.
test.each([
  [{}, false, null],
  [{ legacy_checklist_hidden: 'true' }, true, 'true'],
  [{ legacy_checklist_hidden: 'true', tessmark_checklist_hidden: 'false' }, false, 'false'],
])('the checklist after an earlier version left %j', (stored, isHidden, kept) => {
  for (const [key, text] of Object.entries(stored)) localStore.write(key, text)
  expect(readChecklistHidden()).toBe(isHidden)
  expect(localStore.read('tessmark_checklist_hidden')).toBe(kept)
  writeChecklistHidden(!isHidden)
  expect(readChecklistHidden()).toBe(!isHidden)
})
