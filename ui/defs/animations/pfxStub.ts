/*
 * Builds a draft effect file for a power as text, and a file name to go with it. `generatePfxStub`
 * collects fixed lines and the results of small helpers in one array, flattens it and joins it
 * with line breaks. A helper returns an empty array for a value that isn't there, so its line
 * disappears, whereas an empty string in the array stays as a blank line.
 */
import { textOf } from '#ui/records/looseValue.ts'
import { GENERATED_HEADER, oneLine } from '../text/defText.ts'
import { inQuotes } from '../text/scanLines.ts'

/** The fields of a power that say how it should look. */
export interface StubPower {
  displayName: string
  name?: string
  animation?: string
  color?: string
  style?: string
  effectType?: string
  damage?: string | number
  effects?: string
  duration?: number
  rechargeTime?: number
  range?: number
}

interface StubOwner {
  archetype?: string
  powersetName?: string
  isRanged?: boolean
}

/**
 * A missing `isRanged` counts as ranged, so an owner without any data still gets a kind of attack.
 */
const attackOf = ({ isRanged = true }: StubOwner) => (isRanged ? 'Ranged' : 'Melee')

/** Removes punctuation, which `sanitizeIdentifier` would replace by underscores. */
const asWord = (text: string) => text.replace(/\s+/g, '_').replace(/\W/g, '')

/**
 * Undefined and empty parts are dropped before the join, so they leave no double underscore.
 * Archetype `Blaster`, powerset `Fire Blast` and power `Flares!` give
 * `Blaster_Ranged_Fire_Blast_Flares.pfx`.
 */
export const pfxStubFileName = (power: StubPower, owner: StubOwner = {}): string =>
  `${[owner.archetype, attackOf(owner), owner.powersetName, power.displayName || power.name]
    .filter(part => part !== undefined && part !== '')
    .map(part => asWord(part ?? ''))
    .join('_')}.pfx`

const text = (key: string, value: string | number | undefined) =>
  textOf(value) ? `  ${key} ${inQuotes(textOf(value))}` : []

/**
 * Zero counts as not given and writes no line. The caller raises a negative duration to 0 to get
 * the same result.
 */
const number = (key: string, value = 0) => (value ? `  ${key} ${value}` : [])

/** Writes a draft of a power's visual effect, for somebody to complete. The game can't read it yet. */
export const generatePfxStub = (power: StubPower, owner: StubOwner = {}): string =>
  [
    '// Particle Effect File (PFX)',
    `// Generated for: ${oneLine(power.displayName)}`,
    `// Animation: ${oneLine(power.animation || 'Standard')}`,
    GENERATED_HEADER,
    `Effect "${asWord(power.displayName)}"`,
    '{',
    text('Name', power.displayName),
    text('Archetype', owner.archetype),
    text('Type', attackOf(owner)),
    '',
    '  // Visual Settings',
    text('Animation', power.animation || 'Standard'),
    text('Color', power.color || 'Orange'),
    text('Style', power.style || 'Standard'),
    '',
    '  // Effect Type',
    text('EffectType', power.effectType || 'Damage'),
    text('Damage', power.damage),
    text('Effects', power.effects),
    '',
    '  // Timing',
    number('Duration', Math.max(power.duration ?? 0, 0)),
    number('RechargeTime', power.rechargeTime),
    power.range ? ['', '  // Range Properties', number('Range', power.range)].flat() : [],
    '',
    '  // Particle System',
    '  ParticleEmitter',
    '  {',
    '    EmissionRate 100',
    '    Life 1.0',
    '    Speed 5.0',
    '    Gravity 0.0',
    '  }',
    '}',
    '',
  ]
    .flat()
    .join('\n')
