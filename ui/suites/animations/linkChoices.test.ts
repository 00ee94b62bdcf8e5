/*
 * Checks which link type is preselected for an unlinked animation, including 'power', which
 * becomes 'powerset', and targets that can't be linked.
 */
import { expect, test } from 'vitest'
import { newAnimation } from '#ui/records/animations/animation.ts'
import { choicesOf } from './linkChoices.ts'

test.each([
  ['powerset', 'powerset'],
  ['power', 'powerset'],
  ['archetype', 'archetype'],
  ['npc', 'none'],
  [null, 'none'],
])('who wants to attach an animation to %j is asked for its %s', (wanted, linkType) => {
  expect(choicesOf(newAnimation(), wanted).linkType).toBe(linkType)
})
