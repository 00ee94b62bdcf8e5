import { expect, test } from 'vitest'
import { createTemporaryPowerEntity, newTemporaryPower } from '#ui/records/temporary-powers/temporaryPower.ts'
import { serializeTemporaryPowerFile, serializeTemporaryPowersetsFile } from './temporaryPowerFiles.ts'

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
  ['Location', { entsAffected: 'kCaster', target: 'kLocation', effectArea: 'kLocation', range: 0 }],
  ['Cone', { entsAutoHit: 'kFoe', target: '', effectArea: 'kCone', radius: 40, arc: 60 }],
  ['constructor', { entsAffected: 'kCaster', target: '', effectArea: 'kCharacter', range: 0 }],
])('a power that was asked for aims at %s', (targetType, aimed) => {
  const power = createTemporaryPowerEntity({ displayName: 'Jet', targetType, mode: 'template' })
  expect(power).toMatchObject({ ...aimed, name: '', displayShortHelp: 'Jet', charges: 0, timeToActivate: 1 })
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
