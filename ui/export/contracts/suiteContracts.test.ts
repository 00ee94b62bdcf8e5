/*
 * Checks the suite contracts through the functions that read them: a name resolves to a contract,
 * a contract to a verdict on automatic deployment, and a key with counts of problems to a
 * readiness label. The registered contracts are used, so a change to a suite's aliases, proof or
 * limitations can fail a test here. Only the test of the gating reasons alters a contract, and it
 * does so on copies.
 */
import { expect, test } from 'vitest'
import { CONTENT_KINDS } from '#ui/kit/contentKinds.ts'
import { getAutomaticDeploymentStatus, getEffectiveReadinessInfo } from './automaticDeployment.ts'
import { getSuiteContract, listCreationSuites, resolveSuiteContract } from './contractLookup.ts'

// 'constructor' finds nothing because the index is a Map, without the inherited names of an
// object. '-' normalizes to '', a key that the index leaves out.
test.each([
  ['power set', 'powerset'],
  ['POWER-SETS', 'powerset'],
  ['Powerset Creation Suite', 'powerset'],
  ['EnhancementSet', 'enhancement'],
  ['Animation', 'animationPfx'],
  ['salvage', 'salvageCrafting'],
  ['Recipe', 'recipeCrafting'],
  ['recipes', 'recipeCrafting'],
  ['crafting', 'recipeCrafting'],
  ['InherentMechanic', undefined],
  ['constructor', undefined],
  ['-', undefined],
  [null, undefined],
])('the contract of %j is that of %j', (name, suiteKey) => {
  expect(resolveSuiteContract(name)?.suiteKey).toBe(suiteKey)
})

test('every kind of content has its contract', () => {
  // Collects the kinds themselves, so a failure shows which ones lack a contract.
  const lacking = Object.values(CONTENT_KINDS).filter(({ contract }) => !resolveSuiteContract(contract))
  expect(lacking).toEqual([])
})

test('every suite deploys automatically but enhancements, which say why not', () => {
  const gated = listCreationSuites().filter(contract => !getAutomaticDeploymentStatus(contract).allowed)
  expect(gated.map(({ suiteKey }) => suiteKey)).toEqual(['enhancement'])
  expect(getAutomaticDeploymentStatus('enhancement')).toMatchObject({
    reason: expect.stringContaining('The remaining blockers are generated .ms output'),
    readinessStatus: 'fragment-requires-merge',
  })
  expect(getAutomaticDeploymentStatus('InherentMechanic')).toEqual({
    allowed: false,
    reason: 'No export contract is registered for this content type.',
    suiteKey: '',
    readinessStatus: 'unknown-unverified',
  })
})

test('a suite without proof is gated, with the best reason that it has', () => {
  const powerset = getSuiteContract('powerset')
  if (!powerset) throw new Error('There is no powerset suite.')
  // A copy, as the contract itself is shared with the other tests.
  const unproven = { ...powerset, binnerProof: false }
  expect(getAutomaticDeploymentStatus(unproven).reason).toBe(powerset.knownLimitations[0])
  expect(getAutomaticDeploymentStatus({ ...unproven, knownLimitations: [] }).reason).toBe(
    'Powerset Creation Suite does not have a passing binner readiness proof.',
  )
})

// A count above zero outranks the suite's own status: one critical issue turns enhancement from
// FRAGMENT_ONLY into BLOCKED, and a count of zero leaves it.
test.each([
  ['powerset', {}, 'READY'],
  ['powerset', { missingRequiredCount: 1 }, 'BLOCKED'],
  ['enhancement', { criticalCount: 1 }, 'BLOCKED'],
  ['enhancement', { criticalCount: 0 }, 'FRAGMENT_ONLY'],
  ['nothing', {}, 'UNVERIFIED'],
])('the readiness of %s with %j is %s', (key, counts, label) => {
  expect(getEffectiveReadinessInfo(key, counts).label).toBe(label)
})
