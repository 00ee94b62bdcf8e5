/*
 * Builds chains from all five templates and compares the resulting powers and modifiers with
 * values written out by hand. The helpers reduce each record to the fields that differ from a
 * fresh default record, so an expectation names just what a template sets. The reverse also holds:
 * changing a default in createPowerRecord or createAttribModRecord changes which fields turn up
 * here. The later tests cover scope, stack caps, fallbacks for parameters and the refusal of an
 * unknown template.
 */
import { describe, expect, test } from 'vitest'
import { createAttribModRecord, type MechanicAttribMod } from './mechanicAttribMod.ts'
import { createPowerRecord, type PowerRecord } from './mechanicPower.ts'
import { createMechanicFromTemplate, type MechanicRequest, resolveTemplateParameters } from './mechanicTemplates.ts'

/** Returns the fields of a record that differ from the defaults. */
const changed = <R extends object>(record: R, defaults: R, left: readonly string[]) =>
  Object.fromEntries(
    Object.entries(record).filter(
      ([field, value]) =>
        !left.includes(field) &&
        JSON.stringify(value) !== JSON.stringify(Object.entries(defaults).find(([key]) => key === field)?.[1]),
    ),
  )

/**
 * Values are compared as JSON text, so a list equal to the default list counts as unchanged
 * although it is another object.
 */
const shownMod = (mod: MechanicAttribMod) => changed(mod, createAttribModRecord(), [])
/**
 * The fields left out here would clutter each expectation. Paths and requirements are compared
 * separately, and the modifiers go through modsOf.
 */
const shownPower = (power: PowerRecord) =>
  changed(power, createPowerRecord(), ['path', 'buyRequires', 'activateRequires', 'attribMods'])

/**
 * `change` is spread last, so a test can replace the name or the class as well as add parameters.
 * modsOf relies on the name staying `Fury`.
 */
const chainOf = (templateId: string, change: Partial<MechanicRequest> = {}) =>
  createMechanicFromTemplate({ templateId, name: 'Fury', classGate: 'Class_Brute', ...change }).powers

/**
 * The name has to match exactly, so an empty ending finds the main power and not the first one
 * that starts with `Fury`. If there is no such power the result is undefined, which fails the
 * comparison instead of throwing.
 */
const modsOf = (powers: readonly PowerRecord[], ending: string) =>
  powers.find(({ name }) => name === `Fury${ending}`)?.attribMods.map(shownMod)

/**
 * Written out rather than taken from HIDDEN_AUTO_POWER, so that a change to the shared constant is
 * noticed. The type is absent because 'kAuto' is also the default and is filtered out.
 */
const HIDDEN = {
  ignoreStrength: 'True',
  showInManage: 'kFalse',
  showInInventory: 'kFalse',
  showInInfo: 'kFalse',
  showBuffIcon: 'kFalse',
  maxBoosts: 0,
}
/**
 * Expected just for the click of the mode chain; toEqual would fail if one of the other powers
 * carried these flags.
 */
const CAST_THROUGH = {
  castThroughHold: 'kTrue',
  castThroughSleep: 'kTrue',
  castThroughStun: 'kTrue',
  castThroughTerrorize: 'kTrue',
}

// The chain is built once and the tests below only read it.
describe('a meter', () => {
  const powers = chainOf('archetype-meter')

  // The order of the powers is part of the expectation. The main power is hidden in one place
  // only, while the three behind it carry the whole hidden set.
  test('has four powers, for one class', () => {
    expect(powers.map(shownPower)).toEqual([
      { name: 'Fury', showInManage: 'kFalse', maxBoosts: 0 },
      { ...HIDDEN, name: 'Fury_Buff', activatePeriod: 1 },
      {
        ...HIDDEN,
        name: 'Fury_Strengthen',
        entsAffected: 'kFoe',
        entsAutoHit: 'kFoe',
        activatePeriod: 10,
        effectArea: 'kSphere',
        radius: 10,
        maxTargetsHit: 16,
      },
      { ...HIDDEN, name: 'Fury_Dampen', activatePeriod: 1 },
    ])
    // shownPower drops these fields, so they are compared here. Each power of the chain needs the
    // class gate in both requirements, not just the main one.
    for (const { path, name, buyRequires, activateRequires } of powers) {
      const gate = '$archetype @Class_Brute =='
      expect([path, buyRequires, activateRequires]).toEqual([`Inherent.Inherent.${name}`, gate, gate])
    }
  })

  // The expressions are postfix. One hit taken at a kMeter of 0.5 gives 1 * 0.25 = 0.25, within 0
  // to 5. Then 100 - 50 = 50, divided by 20 is 2.5, and `dup *` squares it to 6.25, within 0 to
  // 10. The gain is 0.25 * 6.25 = 1.5625. At an empty meter 5 squared is 25, cut to 10, for a gain
  // of 2.5; at a kMeter of 1 the gain is 0.
  test('gains from hits, ever less the fuller it is', () => {
    const gain = {
      aspect: 'kAbs',
      attrib: 'kRage',
      scale: 0,
      type: 'kExpression',
      allowStrength: 'kTrue',
      stackType: 'kStack',
      allowCombatMods: 'kFalse',
    }
    // The same throttle ends both expressions; event, amount and cap differ. The requirement
    // repeats the event count so that the modifier applies only when the event took place.
    expect(modsOf(powers, '')).toEqual([
      {
        ...gain,
        requires: 'AttackedByOtherClick target.EventCount> 0 >',
        magnitudeExpr:
          'AttackedByOtherClick target.EventCount> 0.25 * 0.0 5 minmax 100.0 kMeter source> 100 * - 20 / dup * 0.0 10.0 minmax *',
      },
      {
        ...gain,
        requires: 'ActivateAttackClick target.EventCount> 0 >',
        magnitudeExpr:
          'ActivateAttackClick target.EventCount> 0.5 * 0.0 10 minmax 100.0 kMeter source> 100 * - 20 / dup * 0.0 10.0 minmax *',
      },
    ])
  })

  // At 50 points of kRage each damage type gains 50 * 0.02 = 1 and kMeter shows 0.5. The duration
  // of 3 outlasts the pulse of 1 second, so the buff does not lapse in between. The display
  // modifier comes after the eight damage types, a position that a later test relies on.
  test('strengthens every damage type and shows itself', () => {
    const follow = { scale: 0, type: 'kExpression', duration: 3 }
    const damage = ['kSmashing', 'kLethal', 'kFire', 'kCold', 'kEnergy', 'knegative_Energy', 'kToxic', 'kPsionic']
    expect(modsOf(powers, '_Buff')).toEqual([
      ...damage.map(attrib => ({ ...follow, aspect: 'kStr', attrib, magnitudeExpr: 'kRage source> 0.02 *' })),
      { ...follow, attrib: 'kMeter', magnitudeExpr: 'kRage source> 0.01 *' },
    ])
  })

  // The texts are compared character by character, so the doubled blanks must survive any
  // reformatting. The first requirement joins four minion classes and negates the whole with the
  // final `!`; the second accepts players and four boss classes. A target such as
  // Class_Boss_Monster meets both and qualifies for both modifiers. Their duration of 10.25
  // slightly exceeds the pulse of 10, which bridges the gap between two pulses.
  test('asks for its targets with the double blanks of the game', () => {
    const strengthen = { aspect: 'kStr', attrib: 'kRage', duration: 10.25, allowCombatMods: 'kFalse' }
    expect(modsOf(powers, '_Strengthen')).toEqual([
      {
        ...strengthen,
        requires:
          'arch target> Class_Minion_Grunt eq  arch target> Class_Minion_Small eq ||  arch target> Class_Minion_Pets eq ||  arch target> Class_Minion_Swarm eq || !',
      },
      {
        ...strengthen,
        requires:
          'enttype target> player eq  arch target> Class_Boss_Archvillain eq || arch target> Class_Boss_Monster eq || arch target> Class_Boss_Rularuu eq || arch target> Class_Boss_RularuuFM eq ||',
      },
    ])
    // Both drains sit in one power. Just the second is suppressed, for 5 seconds after attacking
    // or being attacked, so the first keeps running during a fight.
    expect(modsOf(powers, '_Dampen')).toEqual([
      { aspect: 'kAbs', attrib: 'kRage', scale: -0.75, stackType: 'kStack' },
      {
        aspect: 'kAbs',
        attrib: 'kRage',
        scale: -1.25,
        stackType: 'kStack',
        suppress: ['AttackedNoException 5 Always', 'AttackedByOther 5 Always'],
      },
    ])
  })
})

describe('a mode with a click', () => {
  // The effect is given here because the second modifier of the `_Mode` power depends on it.
  const powers = chainOf('mode-click', { parameterOverrides: { clickContinuingFX: 'Glow.fx' } })

  // toEqual treats an undefined field as absent, so `ignoreStrength: undefined` takes that one
  // flag out of the hidden set. The builder has to respond to strength, since its expression
  // multiplies by `Str.kRage`.
  test('has six powers', () => {
    expect(powers.map(shownPower)).toEqual([
      { ...HIDDEN, name: 'Fury_Rage', ignoreStrength: undefined },
      { ...HIDDEN, name: 'Fury_Meter' },
      {
        ...HIDDEN,
        name: 'Fury_Boost',
        entsAffected: 'kTeammate',
        entsAutoHit: 'kTeammate',
        targetVisibility: 'kNone',
        activatePeriod: 10,
        effectArea: 'kSphere',
        radius: 300,
        maxTargetsHit: 16,
      },
      { ...HIDDEN, name: 'Fury_Mode', activatePeriod: 0.5 },
      {
        ...CAST_THROUGH,
        name: 'Fury',
        type: 'kClick',
        modesRequired: 'kDomination',
        timeToActivate: 1.17,
        rechargeTime: 200,
        ignoreStrength: 'True',
        showInManage: 'kFalse',
        maxBoosts: 0,
      },
      { ...HIDDEN, name: 'Fury_Dampen', activatePeriod: 7.5 },
    ])
  })

  // `_Boost` raises the strength of kRage, which the `_Rage` expression multiplies by: at a
  // strength of 1 an attack adds 1 * 3 * 1 = 3 points. The mode lasts 0.8 seconds and is renewed
  // every 0.5, so it holds without a gap above the threshold and ends soon after the meter drops.
  test('builds, shows, shares, sets and dampens its meter', () => {
    const expression = { attrib: 'kRage', scale: 0, type: 'kExpression', stackType: 'kStack' }
    expect(['_Rage', '_Meter', '_Boost', '_Mode', '_Dampen'].flatMap(ending => modsOf(powers, ending))).toEqual([
      {
        ...expression,
        aspect: 'kAbs',
        allowStrength: 'kTrue',
        requires: 'ActivateAttackClick target.EventCount> 0 >',
        magnitudeExpr: 'ActivateAttackClick target.EventCount> 3 * Str.kRage source> *',
      },
      { ...expression, attrib: 'kMeter', magnitudeExpr: 'kRage source> 0.01 *' },
      {
        aspect: 'kStr',
        attrib: 'kRage',
        scale: 0.1667,
        duration: 10,
        stackType: 'kStack',
        allowCombatMods: 'kFalse',
      },
      {
        attrib: 'kSetMode',
        type: 'kConstant',
        duration: 0.8,
        magnitude: 'kDomination',
        period: 1,
        stackType: 'kOverlap',
        requires: 'kRage source> 90 >',
      },
      {
        attrib: 'kNullBool',
        target: 'kTarget',
        duration: 0.75,
        continuingFX: 'Glow.fx',
        requires: 'kRage source> 90 >',
        allowCombatMods: 'kFalse',
      },
      { aspect: 'kAbs', attrib: 'kRage', scale: -1, stackType: 'kStack' },
    ])
  })

  // Two of the effects come in pairs. kStealth and kRage are raised for 90 seconds, and a
  // counterpart with a delay of 90 takes them down again as that time runs out.
  test('pays out in 23 effects', () => {
    // The columns are aspect, attrib, scale, delay, duration, stacking and effect. Only null is
    // dropped, so a delay or duration of 0 stays visible and the columns keep their places.
    const line = ({ aspect, attrib, scale, delay, duration, stackType, continuingFX }: MechanicAttribMod) =>
      [aspect, attrib, scale, delay, duration, stackType, continuingFX].filter(part => part !== null).join(' ')
    // The click is the fifth power of the chain, after the builder, display, boost and mode.
    expect(powers[4]?.attribMods.map(line)).toEqual([
      'kCur kStealth 1 0 90 kReplace Glow.fx',
      'kCur kStealth -100 90 0 kStack',
      'kCur kEndurance 1 0 0 kStack',
      'kRes kKnockback 100 0 90 kReplace',
      'kRes kKnockup 100 0 90 kReplace',
      'kCur kKnockback -5 0 90 kReplace',
      'kCur kKnockup -5 0 90 kReplace',
      'kRes kRepel 100 0 90 kReplace',
      'kCur kRepel -5 0 90 kReplace',
      'kCur kStun -30 0 90 kStack',
      'kCur kHeld -30 0 90 kStack',
      'kCur kSleep -30 0 90 kStack',
      'kCur kImmobilize -30 0 90 kStack',
      'kCur kConfused -30 0 90 kStack',
      'kCur kTerrorized -30 0 90 kStack',
      'kRes kStun 3 0 90 kStack',
      'kRes kHeld 3 0 90 kStack',
      'kRes kSleep 3 0 90 kStack',
      'kRes kImmobilize 3 0 90 kStack',
      'kRes kConfused 3 0 90 kStack',
      'kRes kTerrorized 3 0 90 kStack',
      'kAbs kRage 100 0 90 kReplace',
      'kAbs kRage -1000 90 0 kStack',
    ])
  })

  test('without an effect to show, the mode has one modifier less', () => {
    expect(modsOf(chainOf('mode-click'), '_Mode')).toHaveLength(1)
  })
})

test('a passive and a marker are one power that does nothing by itself', () => {
  // Both templates fall back on the same marker. The difference lies in the user's modifiers: for
  // a passive they replace it, for a marker clone they are added behind it.
  const marker = { table: 'Ranged_Ones', target: 'kTarget', duration: 0.75, allowCombatMods: 'kFalse' }
  const own = createAttribModRecord({ attrib: 'kStealth' })
  expect(modsOf(chainOf('simple-passive'), '')).toEqual([marker])
  expect(modsOf(chainOf('simple-passive', { parameterOverrides: { mods: [own] } }), '')).toEqual([shownMod(own)])
  expect(modsOf(chainOf('marker-clone', { parameterOverrides: { additionalMods: [own] } }), '')).toEqual([
    marker,
    shownMod(own),
  ])
})

// 2.5 is rounded to 3, 0 is raised to the minimum of 1, and a text that is no number gives the
// default of 5.
test.each([
  [2.5, 3],
  [0, 1],
  ['many', 5],
])('a stack cap of %s counts as %i', (stackCap, cap) => {
  // With the scaling modifier and the highlight switched off, the status power has nothing but its
  // display modifiers, so their number equals the cap.
  const mechanic = createMechanicFromTemplate({
    templateId: 'powerset-stacks',
    name: 'Fury',
    parameterOverrides: { stackCap, rechargeScaling: false, highlightEval: false },
  })
  // The status power comes first and the counter second.
  const [status, counter] = mechanic.powers
  expect(mechanic.scope).toBe('powerset')
  expect(status?.attribMods).toHaveLength(cap)
  expect(counter).toMatchObject({ path: 'Temporary_Powers.Temporary_Powers.Custom_Set_Fury', numAllowed: cap })
  // No powerset is named in the request, so the gate is an expression that merely asks for an
  // access level of 0 or more.
  expect([status?.buyRequires, counter?.buyRequires]).toEqual(['accesslevel char> 0 >=', 'accesslevel char> 0 >='])
  expect(mechanic.injection).toMatchObject({ highlightEval: null, highlightRing: null })
  // With a cap of 3, a new stack is granted while 0, 1 or 2 are owned. The path has to be that of
  // the counter power above, or the count would be taken from another power.
  expect(mechanic.injection?.attribMod.requires).toBe(
    `Temporary_Powers.Temporary_Powers.Custom_Set_Fury source.ownPowerNum? ${cap} <`,
  )
})

test('an emptied parameter counts as its default, a text in an expression is left to the checks', () => {
  // Each entry takes another way: an emptied field, a text used inside an expression, a text where
  // a plain number is needed, and a key that the template does not declare.
  const parameterOverrides = { buffScale: '', meterDisplayScale: 'lots', buffDuration: 'long', unknown: 1 }
  // The emptied text is still there at this stage, because resolving replaces only null and
  // undefined. It turns into 0.02 later, when the builder reads it.
  expect(resolveTemplateParameters('archetype-meter', { ...parameterOverrides, takenCap: null })).toMatchObject({
    buffScale: '',
    takenCap: 5,
  })
  const mods = modsOf(chainOf('archetype-meter', { parameterOverrides }), '_Buff')
  expect(mods?.[0]).toMatchObject({ magnitudeExpr: 'kRage source> 0.02 *', duration: 3 })
  // Index 8 is the kMeter display, behind the eight damage types.
  expect(mods?.[8]).toMatchObject({ magnitudeExpr: 'kRage source> lots *' })
})

test('an unknown template is refused with the list of those there are', () => {
  // `constructor` is a property that every plain object inherits, so a lookup by key in an object
  // could find something. The search through the list by id does not.
  expect(() => chainOf('constructor')).toThrow(
    'Unknown mechanic template "constructor". Known: simple-passive, marker-clone, archetype-meter, mode-click, powerset-stacks',
  )
})
