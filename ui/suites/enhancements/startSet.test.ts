/*
 * Checks which names and levels `startSet` derives from a query.
 */
import { expect, test } from 'vitest'
import { startSet } from './startSet.ts'

// In the second row the archetype kind overrides the endgame band; in the third, unknown answers
// fall back to levels 1 to 50.
test.each([
  ['displayName=Thunderstrike+Mastery&setKind=invention&levelBand=mid', 'Thunderstrike_Mastery', 25, 40],
  ["displayName=Rock-n-Roll's+Set&setKind=archetype&levelBand=endgame", 'Rock_n_Rolls_Set', 1, 1],
  ['displayName=!!&setKind=odd&levelBand=odd', '', 1, 50],
])('%s', (query, Name, MinLevel, MaxLevel) => {
  const params = new URLSearchParams(query)
  expect(startSet(params)?.boostSet).toMatchObject({ Name, DisplayName: params.get('displayName'), MinLevel, MaxLevel })
})
