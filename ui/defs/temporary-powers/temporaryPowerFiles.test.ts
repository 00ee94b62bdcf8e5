/*
 * Checks how the values of a power record turn into the text of the exported power and powerset
 * files. Most cases lay a small change over a new power, write the whole file and pick one line
 * out of it, so the block writer is exercised through the file serializer. The others first build
 * a power from answers such as a target type, then look at its exported lines or at the record
 * itself.
 */
import { expect, test } from 'vitest'
import { createTemporaryPowerEntity, newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { serializeTemporaryPowerFile, serializeTemporaryPowersetsFile } from './temporaryPowerFiles.ts'

/**
 * Gives the text after a key, or undefined if the block has no such line, so a case can tell an
 * omitted field from a written one. The pattern wants exactly one tab before the key, so a line
 * nested two tabs deep doesn't match.
 */
const blockLine = (change: object, key: string) =>
  new RegExp(`^\t${key} +(.*)$`, 'm').exec(
    serializeTemporaryPowerFile({ ...newTemporaryPower('Jet'), ...change }).content,
  )?.[1]

test.each([
  [{ effectType: 'Passive' }, 'Type', 'kAuto'],
  [{ effectType: 'Boost' }, 'Type', 'kBoost'],
  [{ effectType: ' kGlobalBoost ' }, 'Type', 'kGlobalBoost'],
  [{ effectType: 'constructor' }, 'Type', 'kClick'],
  [{ entsAffected: 'kRobot' }, 'EntsAffected', undefined],
  [{ target: 'kRobot' }, 'Target', undefined],
  [{ target: 'Ally' }, 'Target', 'kFriend'],
  [{ lifeTime: 0, duration: 120 }, 'LifeTime', '120'],
  [{ accuracy: 0 }, 'Accuracy', '0'],
  [{ damageType: null }, '// DamageType', undefined],
  [{ activateRequires: ' ' }, 'ActivateRequires', undefined],
  [{ activateRequires: 'a\n}\nb' }, 'ActivateRequires', 'a } b'],
])('%j writes %s as %s', (change, key, expected) => {
  expect(blockLine(change, key)).toBe(expected)
})

test.each([
  ['Self', 'kCaster', 'kCaster', 'kCharacter', undefined],
  ['Ally', 'kFriend', 'kFriend', 'kCharacter', '30'],
  ['Enemy', 'kFoe', 'kFoe', 'kCharacter', '80'],
  ['AoE', 'kCaster', 'kFoe', 'kSphere', undefined],
  ['Cone', 'kFoe', 'kFoe', 'kCone', '40'],
  ['Location', 'kLocation', 'kCaster', 'kLocation', '80'],
  ['constructor', 'kCaster', 'kCaster', 'kCharacter', undefined],
])('a power for the answer %s aims at %s and affects %s', (targetType, target, affected, area, range) => {
  const power = createTemporaryPowerEntity({ displayName: 'Jet', targetType })
  const lines = ['Target', 'EntsAffected', 'EntsAutoHit', 'EffectArea', 'Range'].map(key => blockLine(power, key))
  // `affected` stands twice because `EntsAffected` and `EntsAutoHit` are expected to get the same
  // value for each answer. An undefined range means that no `Range` line is written.
  expect(lines).toEqual([target, affected, affected, area, range])
})

test('a power from the questions begins with little', () => {
  const power = createTemporaryPowerEntity({ displayName: 'Jet', mode: 'template' })
  expect(power).toMatchObject({ name: '', displayShortHelp: 'Jet', charges: 0, timeToActivate: 1 })
  expect(power.extras).toEqual({ referenceSeed: { workflow: 'createFromTemplate', referenceEntryId: null } })
})

test.each([
  [0, '0'],
  [1, '0'],
  [10, '10'],
])('a power that was given the level %s is available at %s', (level, expected) => {
  const { content } = serializeTemporaryPowersetsFile({ ...newTemporaryPower('Jet'), level })
  expect(/^\tAvailable (.*)$/m.exec(content)?.[1]).toBe(expected)
})
