/*
 * Describes the questions that set up the Icon Studio and the parameters that carry the answers
 * there. The kind of icon steers everything after it: the same two questions, "inner" and "mount",
 * offer different options for each kind, and the route then sends their answers under different
 * parameter names. Small helpers decide by kind which parameter applies. Options and route must
 * read the kind in the same way, or an answer would be sent under a name that doesn't fit it.
 */
import { ICON_COLOR_PRESETS } from '#ui/icons/documents/colorPresets.ts'
import { ICON_INSPIRATION_TIERS } from '#ui/icons/documents/inspirationFamilies.ts'
import { EMBLEM_SHAPES } from '#ui/icons/drawing/emblemShapes.ts'
import type { Answers } from '#ui/kit/wizard/questions.ts'
import type { WizardConfig } from '#ui/kit/wizard/wizardConfig.ts'

/** A selection of the template's glyphs, by the kind of power. */
const POWER_GLYPHS = [
  { value: 'ranged-damage-moderate-ranged', label: 'Damage — Moderate Ranged' },
  { value: 'melee-damage-moderate-melee', label: 'Damage — Moderate Melee' },
  { value: 'ranged-damage-snipe', label: 'Damage — Snipe' },
  { value: 'hold', label: 'Mez — Hold' },
  { value: 'stun', label: 'Mez — Stun' },
  { value: 'health-endurance-heal', label: 'Buff — Heal' },
  { value: 'resistance-defense-defense-all', label: 'Buff — Defense (All)' },
  { value: 'damage', label: 'Buff — Damage' },
  { value: 'reduce-recharge', label: 'Buff — Reduce Recharge' },
  { value: 'accuracy-tohit-2', label: 'Debuff — Accuracy/ToHit' },
  { value: 'summon-single-major', label: 'Pets — Summon (Single, Major)' },
  { value: 'travel-flight-flight-speed', label: 'Travel — Flight Speed' },
]

/** A selection of the symbols. */
const SYMBOLS = [
  { value: 'star', label: 'Star' },
  { value: 'flame', label: 'Flame' },
  { value: 'lightning-bolt', label: 'Lightning Bolt' },
  { value: 'shield', label: 'Shield' },
  { value: 'skull', label: 'Skull' },
  { value: 'wings', label: 'Wings' },
  { value: 'crown', label: 'Crown' },
  { value: 'heart', label: 'Heart' },
  { value: 'sword', label: 'Sword' },
  { value: 'dragon', label: 'Dragon' },
  { value: 'phoenix', label: 'Phoenix' },
  { value: 'coin', label: 'Coin' },
  { value: 'gem', label: 'Gem' },
  { value: 'trophy', label: 'Trophy' },
  { value: 'anchor', label: 'Anchor' },
  { value: 'atom', label: 'Atom' },
]

/**
 * "none" is a real choice here, and also what the route sends for a power whose ring question was
 * left open.
 */
const RINGS = [
  { value: 'none', label: 'No Ring (Caster Only)' },
  { value: 'affects-target-only', label: 'Affects Target Only' },
  { value: 'cone', label: 'Cone' },
  { value: 'pbaoe', label: 'PBAoE' },
  { value: 'targeted-aoe', label: 'Targeted AoE' },
  { value: 'pbaoe-allies', label: 'PBAoE Allies' },
  { value: 'targeted-aoe-allies', label: 'Targeted AoE Allies' },
  { value: 'summon', label: 'Summon' },
  { value: 'location', label: 'Location' },
]

/**
 * Options have text values, so the level is turned into a string: the tier with level 3 is
 * answered as "3" and sent as tier=3.
 */
const TIERS = ICON_INSPIRATION_TIERS.map(({ lvl, name }) => ({ value: String(lvl), label: name }))

const byName = (items: readonly { id: string; name: string }[]) =>
  items.map(({ id, name }) => ({ value: id, label: name }))

/**
 * The entry without a shape isn't offered. If the question stays unanswered, the shape parameter
 * is left out.
 */
const SHAPES = byName(EMBLEM_SHAPES.filter(({ id }) => id !== 'none'))

/**
 * A missing or empty kind counts as a power. This matches the default that the route has for
 * "kind", so the options shown and the parameters sent agree.
 */
const kindOf = ({ kind }: Answers) => kind || 'power'

/**
 * One question serves for rings, tiers and shapes. The shapes are the fallback, but tokens and
 * logos skip the question, so in practice they are for emblems.
 */
const mountsOf = (answers: Answers) => {
  if (kindOf(answers) === 'power') return RINGS
  return kindOf(answers) === 'inspiration' ? TIERS : SHAPES
}

/** Passes an answer on for some kinds of icon only. For others the parameter is left out. */
const only = (fits: (kind: unknown) => boolean, key: string) => (answers: Answers) =>
  fits(kindOf(answers)) && answers[key] ? String(answers[key]) : undefined

/**
 * These tests get the result of kindOf and not the raw answer, so the default kind is already
 * filled in.
 */
const isPower = (kind: unknown) => kind === 'power'
const isInspiration = (kind: unknown) => kind === 'inspiration'
const isEmblem = (kind: unknown) => kind === 'emblem'

export const ICON_WIZARD: WizardConfig = {
  displayName: 'Icon',
  description: 'Answer a few questions to pre-configure the Icon Studio, then finish and export there.',
  questions: [
    {
      key: 'kind',
      type: 'template',
      label: 'What do you want to make?',
      options: [
        {
          value: 'power',
          label: 'Power Icon',
          description: 'Ring + glyph on the shaded sphere, like in-game powers.',
        },
        {
          value: 'inspiration',
          label: 'Inspiration Icon',
          description: 'Colored squircle + glyph with a tier ramp, like in-game inspirations.',
        },
        { value: 'emblem', label: 'Emblem / Badge', description: 'Symbol or letter on a shaped background.' },
        {
          value: 'token',
          label: 'Currency Token',
          description: 'Coin-style art for token currencies and rewards.',
        },
        { value: 'logo', label: 'Logo', description: 'Sphere-backed mark for groups, leagues, or branding.' },
      ],
    },
    {
      key: 'inner',
      type: 'dropdown',
      label: 'Pick the inner glyph or symbol',
      placeholder: 'Select a glyph or symbol',
      // The options follow the current kind. If the kind is changed afterwards, an earlier answer
      // may no longer be among them: "hold" picked for a power and kept for an emblem is sent as
      // symbol=hold.
      options: answers => (isPower(kindOf(answers)) ? POWER_GLYPHS : SYMBOLS),
    },
    {
      key: 'mount',
      type: 'dropdown',
      label: 'Pick the targeting ring, background shape, or tier',
      placeholder: 'Select a ring, shape, or tier',
      options: mountsOf,
      // Tokens and logos have a fixed shape, so there is nothing to ask.
      skipIf: answers => answers.kind === 'token' || answers.kind === 'logo',
    },
    {
      key: 'preset',
      type: 'dropdown',
      label: 'Pick a color scheme',
      placeholder: 'Select a color preset',
      options: byName(ICON_COLOR_PRESETS),
    },
    {
      key: 'glow',
      type: 'advanced-toggle',
      label: 'Add a subtle drop glow?',
      optional: true,
      switchLabel: 'Enable glow',
    },
  ],
  route: {
    page: 'IconStudio',
    // Answers that were given for another kind of icon are passed on too: the page ignores what it doesn't know.
    passes: {
      kind: 'power',
      glyph: only(isPower, 'inner'),
      // This doesn't use the helper for single kinds, because an unanswered ring must be sent as
      // "none" and not be left out. A power with the glyph "hold" and no ring gives
      // glyph=hold&ring=none.
      ring: answers => (isPower(kindOf(answers)) ? String(answers.mount || 'none') : undefined),
      symbol: only(kind => !isPower(kind), 'inner'),
      tier: only(isInspiration, 'mount'),
      shape: only(isEmblem, 'mount'),
      preset: only(() => true, 'preset'),
      // Only a switch that is on sends the parameter. Off and unanswered both leave it out.
      glow: ({ glow }) => (glow === true ? '1' : undefined),
    },
  },
}
