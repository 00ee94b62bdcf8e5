import { expect, test } from 'vitest'
import { buildAnimationLinkName } from './animationLink.ts'

test.each([
  [{ linkType: 'powerset', powerset: 'Fire Blast', powerName: 'Flares!' }, 'Fire_Blast_Flares'],
  [{ linkType: 'archetype', archetype: 'Blaster', powerset: 'X', powerName: '__Snipe__' }, 'Blaster_Snipe'],
  [{ linkType: 'powerset', powerset: 'Fire Blast', powerName: '!?' }, ''],
  [{ linkType: 'none', powerset: 'Fire Blast', powerName: 'Flares' }, ''],
])('%j is named %j', (link, name) => {
  expect(buildAnimationLinkName(link)).toBe(name)
})
