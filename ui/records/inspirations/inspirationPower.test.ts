/*
 * Pins down what inspirations turn into: their effects with exact order and numbers, their set,
 * icon, modes and header, and how incomplete records are repaired. Most tests change a few fields
 * of a new inspiration, which is Small unless the test says otherwise. `modsOf` writes each effect
 * as one line of text, so a whole list can be compared and a difference is easy to read.
 */
import { describe, expect, test } from 'vitest'
import type { Loose } from '../loose.ts'
import {
  createInspirationEntity,
  getInspirationFamilyKeys,
  newInspiration,
  normalizeInspiration,
} from './inspiration.ts'
import { normalizeInspirationMod } from './inspirationMod.ts'
import {
  buildInspirationAttribMods,
  getInspirationHeaderFields,
  getInspirationIconName,
  getInspirationModesDisallowed,
  getInspirationSetName,
} from './inspirationPower.ts'

/**
 * The conditions are written out here and not imported, so a change to the constants makes the
 * tests fail. The two spellings of the PvP condition are separate keys for the same reason. A
 * condition that is not in the map appears in full in the line.
 */
const REQUIRES = new Map([
  ['', ''],
  ['isPvPMap? InspirationBonus source.LoyaltyOwned? ! ||', ' base'],
  ['isPvPMap? ! InspirationBonus source.LoyaltyOwned? &&', ' bonus'],
  ['isPVPMap? !', ' pve'],
  ['isPVPMap?', ' pvp'],
])

/** Each effect on one line: aspect, attribute, scale, duration, then what is special about it. */
const modsOf = (change: Loose<ReturnType<typeof newInspiration>>) =>
  buildInspirationAttribMods({ ...newInspiration('Tonic'), ...change }).map(mod =>
    [
      `${mod.aspect} ${mod.attrib} ${mod.scale} ${mod.duration}`,
      mod.stackType === 'kReplace' ? ' replace' : '',
      REQUIRES.get(mod.requires) ?? ` ${mod.requires}`,
      mod.keepThroughDeath ? ' keep' : '',
      mod.continuingFX ? ` ${mod.continuingFX.split('/').at(-1)}` : '',
    ].join(''),
  )

describe('break free', () => {
  // The knock value is half the mez value, so -15 gives -7.5. The value for `mind` equals the mez
  // value except in Small, where it is -5 instead of -10. Small also has its own order and a
  // weaker resistance for `mind`.
  test.each([
    [
      'Small',
      ['kSleep', 'kHeld', 'kStun', 'kImmobilize'],
      { mez: -10, knock: -5, repel: 0.5, mind: -5, seconds: 30, resist: 1, resistMind: 0.5 },
    ],
    [
      'Medium',
      ['kHeld', 'kSleep', 'kStun', 'kImmobilize'],
      { mez: -15, knock: -7.5, repel: 1, mind: -15, seconds: 60, resist: 1.5, resistMind: 1.5 },
    ],
    [
      'Large',
      ['kHeld', 'kSleep', 'kStun', 'kImmobilize'],
      { mez: -20, knock: -10, repel: 1, mind: -20, seconds: 90, resist: 2, resistMind: 2 },
    ],
  ] as const)('%s has seventeen effects', (tier, order, by) => {
    const fx = 'StrengthContinuing.fx'
    // Compares the full list, so an effect that is added, missing or moved fails the test. The
    // lines with neither `pve` nor `pvp` are the effects that apply on every map.
    expect(modsOf({ tier, effectTypes: ['breakFree'] })).toEqual([
      ...order.map(attrib => `kCur ${attrib} ${by.mez} ${by.seconds} pve ${fx}`),
      `kCur kKnockback ${by.knock} ${by.seconds} ${fx}`,
      `kCur kKnockup ${by.knock} ${by.seconds} ${fx}`,
      `kRes kRepel ${by.repel} ${by.seconds} ${fx}`,
      `kCur kTerrorized ${by.mind} ${by.seconds} pve ${fx}`,
      `kCur kConfused ${by.mind} ${by.seconds} pve ${fx}`,
      `kRes kTaunt 0.5 ${by.seconds}`,
      `kRes kPlacate 0.5 ${by.seconds}`,
      ...order.map(attrib => `kRes ${attrib} ${by.resist} ${by.seconds} replace pvp ${fx}`),
      `kRes kTerrorized ${by.resistMind} ${by.seconds} replace pvp ${fx}`,
      `kRes kConfused ${by.resistMind} ${by.seconds} replace pvp ${fx}`,
    ])
  })
})

test('effects for an ally affect the ally, and those of the user stay', () => {
  // The target is not given, so it gets the default `kSelf`.
  const attribMods = [normalizeInspirationMod({ attrib: 'kStun' })]
  const targets = (targetType: string) =>
    buildInspirationAttribMods({
      ...newInspiration(),
      targetType,
      effectTypes: ['custom', 'endurance'],
      attribMods,
    }).map(({ target }) => target)
  // The first target belongs to the user's own effect and stays `kSelf` even for an ally. The
  // other two are endurance and its bonus copy, which change to `kTarget`.
  expect([targets('Self'), targets('Ally')]).toEqual([
    ['kSelf', 'kSelf', 'kSelf'],
    ['kSelf', 'kTarget', 'kTarget'],
  ])
})

test('self-resurrection heals first and last, and stuns by size', () => {
  // The last heal is 5 * 1.05 = 5.25. The stun has a duration of null here, which is different
  // from the 0 of Small below.
  expect(modsOf({ tier: 'Medium', effectTypes: ['awaken'] })).toEqual([
    'kAbs kHeal 5 0.5 base',
    'kCur kRecovery -1 10 replace',
    'kCur kStun 10 null',
    'kCur kImmobilize 4 null',
    'kAbs kXPDebtProtection 1 15 replace',
    'kAbs kHeal 5.25 0.5 bonus',
  ])
  // Large has no stun, so one effect fewer than the six above.
  expect(modsOf({ tier: 'Large', effectTypes: ['awaken'] })).toHaveLength(5)
  expect(modsOf({ tier: 'Small', effectTypes: ['awaken'] })[2]).toBe('kCur kStun 20 0')
})

test('the two effects of a dual inspiration are weaker and last longer', () => {
  // Alone, the override would set the duration to 45. In this pair it has no effect, and all lines
  // show 300.
  const mods = modsOf({ effectTypes: ['accuracy', 'damage'], durationOverride: 45 })
  // Six effects from accuracy, then eight damage types with a base effect and a bonus copy each: 6
  // + 16 = 22.
  expect(mods).toHaveLength(22)
  // The main scale drops to three quarters: 0.075 becomes 0.05625, cut to 0.0562, and 0.25 becomes
  // 0.1875. The bonus is taken from the shortened number, so 0.0562 * 1.05 = 0.05901. Perception
  // uses the secondary scale, which stays at 0.25.
  expect(mods.slice(0, 8)).toEqual([
    'kCur kToHit 0.0562 300 base keep BuffToHitCont.fx',
    'kRes kPerceptionRadius 0.25 300 base keep',
    'kCur kPerceptionRadius 0.25 300 base keep',
    'kCur kToHit 0.05901 300 bonus keep BuffToHitCont.fx',
    'kRes kPerceptionRadius 0.2625 300 bonus keep',
    'kCur kPerceptionRadius 0.2625 300 bonus keep',
    'kStr kSmashing 0.1875 300 base keep BuffDamageContinuing.fx',
    'kStr kLethal 0.1875 300 base keep',
  ])
  // Index 14 is the first bonus copy of damage, after six accuracy effects and eight base effects.
  expect(mods[14]).toBe('kStr kSmashing 0.196875 300 bonus keep BuffDamageContinuing.fx')
})

test('a dual defense shows its effect on the seven typed attacks', () => {
  const mods = modsOf({ effectTypes: ['defense', 'healing'] })
  // Index 6 is the last of the seven typed attacks and index 7 the first position, where the
  // continuing effect ends. The scale is 0.125 * 0.75 = 0.09375, cut to 0.0937.
  expect(mods.slice(6, 8)).toEqual([
    'kCur kPsionic_Attack 0.0937 300 base keep BuffDefContinuing.fx',
    'kCur kMelee_Attack 0.0937 300 base keep',
  ])
  // Ten base effects come first, so index 10 starts the bonus copies, with 0.0937 * 1.05 =
  // 0.098385.
  expect(mods[10]).toBe('kCur kSmashing_Attack 0.098385 300 bonus keep BuffDefContinuing.fx')
})

test.each([
  ['Small', 8, undefined],
  ['Medium', 16, 'BuffDamResContinuing.fx'],
] as const)('a %s dual resistance has its teleport protection at %i', (tier, position, firstFx) => {
  const mods = modsOf({ tier, effectTypes: ['resistance', 'healing'] })
  expect(mods[position]).toBe('kRes kTeleport 1 300 keep')
  // A line without a continuing effect ends in " keep" with no space after it. The split then
  // finds nothing to divide, and the second part is undefined, as expected for Small.
  expect(mods[0]?.split(' keep ')[1]).toBe(firstFx)
  // The bonus copies start at 8, right after the base effects, but in Small the teleport
  // protection takes that place and moves them to 9.
  expect(mods[tier === 'Small' ? 9 : 8]).toMatch(/kSmashing .* bonus keep BuffDamResContinuing.fx$/)
})

test('alone, each effect is followed by its bonus copy, which shows nothing', () => {
  // With a single effect the override does count, so the lines show 45 instead of 60.
  const mods = modsOf({ effectTypes: ['resistance'], durationOverride: 45 })
  expect(mods.slice(0, 3)).toEqual([
    'kRes kSmashing 0.1 45 base BuffDamResContinuing.fx',
    'kRes kSmashing 0.105 45 bonus',
    'kRes kLethal 0.1 45 base',
  ])
  expect(mods.at(-1)).toBe('kRes kTeleport 1 45')
})

test('mez protection keeps its full strength beside another effect, and only Medium differs on PvP maps', () => {
  const mods = modsOf({ tier: 'Medium', effectTypes: ['mezProtection', 'healing'] })
  // Mez protection fills indexes 0 to 11: six protections, then six resistances from index 6.
  // Healing follows at 12 and 13 with 3.3 * 0.75 = 2.475 and its bonus of 2.59875, while mez
  // protection keeps its own -5 and 180.
  expect(mods.filter((_, index) => [0, 1, 6, 12, 13].includes(index))).toEqual([
    'kCur kStun -5 180 pve StrengthContinuing.fx',
    'kCur kSleep -5 180 pve',
    'kRes kStun 0.5 180 pvp',
    'kAbs kHeal 2.475 0 base',
    'kAbs kHeal 2.59875 0 bonus',
  ])
  expect(modsOf({ effectTypes: ['mezProtection'] })).toHaveLength(6)
})

// The cases cover a known pair, a pair without an icon of its own, which uses the icon of the
// first effect, an icon and a set name given by the user, an unknown tier, which counts as Small,
// and an unknown effect, which counts as healing. An empty set name gives the default one.
test.each([
  [
    { effectTypes: ['accuracy', 'damage'] },
    'Small_Dual',
    'Inspiration_Dual_Dmg_Acc_Lvl_1.tga',
    ['kDisable_Inspiration_Small'],
    { Cancelable: 'kTrue' },
  ],
  [
    { effectTypes: ['healing', 'damage'], setName: ' Large ' },
    'Large',
    'Inspiration_Health_Lvl_1.tga',
    ['kDisable_Inspiration_Large'],
    { Cancelable: 'kTrue' },
  ],
  [
    { tier: 'Large', effectTypes: ['awaken'], icon: ' My.tga ' },
    'Large',
    'My.tga',
    ['kDisable_Awaken', 'kDisable_Inspiration_Large'],
    { CastableAfterDeath: 'kTrue' },
  ],
  [
    { tier: 'Huge', effectTypes: ['healing', 'endurance'], setName: '' },
    'Small_Dual',
    'Inspiration_Dual_Health_End_Lvl_1.tga',
    ['kDisable_Inspiration_Small'],
    {},
  ],
  [
    { effectTypes: [], effectType: 'constructor', setName: ' Two words! ' },
    'Two_words',
    'Inspiration_Health_Lvl_1.tga',
    [],
    {},
  ],
] as const)('%j stands in the set %s', (record, setName, icon, modes, header) => {
  const inspiration = { ...newInspiration(), ...record } as Loose<ReturnType<typeof newInspiration>>
  expect(getInspirationSetName(inspiration)).toBe(setName)
  expect(getInspirationIconName(inspiration)).toBe(icon)
  // The last mode follows the set and not the tier: a Small inspiration in the set "Large" gets
  // the mode for Large. A set name of the user's own, such as "Two_words", adds no mode.
  expect(getInspirationModesDisallowed(inspiration)).toEqual(['kDisable_All', 'kDisable_Inspiration', ...modes])
  expect(getInspirationHeaderFields(inspiration)).toEqual(header)
})

test('effects are named once, and at most two count', () => {
  // Repeats are removed before the list is cut to two, otherwise accuracy would be lost.
  expect(getInspirationFamilyKeys({ effectTypes: ['damage', 'damage', 'accuracy'] })).toEqual(['damage', 'accuracy'])
  // An unknown key becomes healing and still takes a place, so damage is the third and is dropped.
  expect(getInspirationFamilyKeys({ effectTypes: ['custom', 'nonsense', 'damage'] })).toEqual(['custom', 'healing'])
  // An empty list falls back to the single `effectType`.
  expect(getInspirationFamilyKeys({ effectTypes: [], effectType: 'awaken' })).toEqual(['awaken'])
})

test('foreign records become sound ones', () => {
  // Each wrong value gives way to its default, and the foreign `id` is not kept.
  expect(normalizeInspiration({ id: '1', tier: 5, scaleOverride: 'much', attribMods: 'none' })).toEqual(
    newInspiration(),
  )
  // Null survives as a duration because it means that the line is left out, while an empty scale
  // becomes the default of 1.
  expect(normalizeInspirationMod({ scale: '', duration: null, chance: '0.5', other: 1 })).toMatchObject({
    scale: 1,
    duration: null,
    chance: 0.5,
  })
  // The name also serves as the short help, and the single effect is copied into the list. The
  // template mode is recorded in `extras`, with null because no reference entry was given.
  expect(createInspirationEntity({ displayName: 'Tonic', effectType: 'damage', mode: 'template' })).toEqual({
    ...newInspiration(),
    displayName: 'Tonic',
    displayShortHelp: 'Tonic',
    effectType: 'damage',
    effectTypes: ['damage'],
    mode: 'template',
    extras: { referenceSeed: { workflow: 'createFromTemplate', referenceEntryId: null } },
  })
})
