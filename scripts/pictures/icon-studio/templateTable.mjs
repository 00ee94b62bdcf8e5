/**
 * The glyphs of power icons: what a power does, as "id | name | shape of the free set". Words before the last "/" of
 * a name group the glyphs. Templates and links name a glyph by its id: an id stays for good.
 */
export const POWER_TYPES = [
  [
    'damage',
    'Damage',
    `ranged-damage-minor-ranged | Ranged Damage/Minor | fire-ray
     ranged-damage-moderate-ranged | Ranged Damage/Moderate | comet-spark
     ranged-damage-high-ranged | Ranged Damage/High | lightning-trio
     ranged-damage-extreme-ranged | Ranged Damage/Extreme | burst
     ranged-damage-snipe | Ranged Damage/Snipe | bullseye
     ranged-damage-barrage | Ranged Damage/Barrage | striking-balls
     ranged-damage-cone | Ranged Damage/Cone | fan
     ranged-damage-over-time | Ranged Damage/Over Time | flame
     melee-damage-minor-melee | Melee Damage/Minor | quick-slash
     melee-damage-moderate-melee | Melee Damage/Moderate | punch
     melee-damage-high-melee | Melee Damage/High | claw-slashes
     melee-damage-extreme-melee | Melee Damage/Extreme | punch-blast
     melee-damage-assassin-s-strike | Melee Damage/Assassin's Strike | plain-dagger
     melee-damage-weapon | Melee Damage/Weapon | broadsword
     melee-damage-ground-strike | Melee Damage/Ground Strike | impact-point`,
  ],
  [
    'mez-effects',
    'Mez Effects',
    `hold | Hold | padlock
     stun | Stun | vortex
     sleep | Sleep | night-sleep
     immobilize | Immobilize | thorny-vine
     confuse | Confuse | uncertainty
     fear | Fear | death-skull
     knockback | Knockback | wind-slap
     taunt | Taunt | megaphone`,
  ],
  [
    'buffs',
    'Buffs',
    `health-endurance-heal | Health & Endurance/Heal | health-normal
     health-endurance-regeneration | Health & Endurance/Regeneration | heart-beats
     health-endurance-recovery | Health & Endurance/Recovery | electric
     health-endurance-resurrect | Health & Endurance/Resurrect | angel-wings
     damage | Offense/Damage | biceps
     accuracy-tohit | Offense/Accuracy & To Hit | eye-target
     reduce-recharge | Offense/Reduce Recharge | fast-forward-button
     major-stealth-invisibility | Stealth/Major Stealth & Invisibility | ghost
     resistance-defense-resistance-smashing-and-lethal | Resistance & Defense/Resist Smashing & Lethal | layered-armor
     resistance-defense-resistance-fire-and-cold | Resistance & Defense/Resist Fire & Cold | fire-shield
     resistance-defense-resistance-energy-and-negative | Resistance & Defense/Resist Energy & Negative | lightning-shield
     resistance-defense-resistance-psionic | Resistance & Defense/Resist Psionics | brain
     resistance-defense-defense-all | Resistance & Defense/Defense (All) | shield
     large-defense-bonus | Resistance & Defense/Large Defense Bonus | shield-echoes`,
  ],
  [
    'debuffs',
    'Debuffs',
    `damage-2 | Offense/Damage | weight-crush
     accuracy-tohit-2 | Offense/Accuracy & To Hit | sight-disabled
     slow | Speed/Slow | snail
     defense-2 | Protection/Defense | cracked-shield
     resistance-2 | Protection/Resistance | broken-heart
     endurance-drain | Health & Endurance/Endurance Drain | battery-minus
     poison | Health & Endurance/Poison | poison-cloud`,
  ],
  [
    'pets',
    'Pets',
    `summon-single-minor | Summon/Single, Minor | character
     summon-single-major | Summon/Single, Major | muscle-up
     summon-group | Summon/Group | three-friends
     summon-horde | Summon/Horde | minions
     summon-beast | Summon/Beast | wolf-head
     summon-undead | Summon/Undead | raise-zombie
     summon-turret | Summon/Turret | sentry-gun`,
  ],
  [
    'travel',
    'Travel',
    `travel-flight-flight-speed | Flight/Flight Speed | feathered-wing
     travel-flight-hover | Flight/Hover | winged-emblem
     travel-run-speed | Run/Run Speed | sprint
     travel-jump-height-super-jump | Jump/Super Jump | lob-arrow
     travel-teleport-self | Teleport/Self | teleport
     travel-teleport-ally | Teleport/Ally | portal
     travel-teleport-enemy | Teleport/Enemy | inwards`,
  ],
]

/** Shapes that the free set lacks, in a box of 32 units. */
export const OWN_SHAPES = {
  burst:
    'M16 0L18.6 8.4 24 2.1 22.4 10.1 29.9 8 24.2 13.6 32 16 24.2 18.4 29.9 24 22.4 21.9 24 29.9 18.6 23.6 16 32 13.4 23.6 8 29.9 9.6 21.9 2.1 24 7.8 18.4 0 16 7.8 13.6 2.1 8 9.6 10.1 8 2.1 13.4 8.4Z',
  inwards: 'M9 1H23L16 12ZM31 9V23L20 16ZM23 31H9L16 20ZM1 23V9L12 16Z',
  fan: 'M1 31L5 3 10 2ZM3 31L16 4 22 7ZM4.5 31L27 13 30 18ZM5 32L31 25 31 30Z',
}

/**
 * A circle without a filling, around the middle of the box. The line lies half inside and half
 * outside the radius: 14.6 with a width of 2 covers 13.6 to 15.6. `more` goes into the tag as it
 * stands. For the location ring it counts the circle as 80 units, so dashes of 6 with gaps of 4
 * come out as eight, and the offset of 3 puts the middle of a dash at the right, at the bottom and
 * at every other eighth of a turn.
 */
const ring = (radius, width, more = '') =>
  `<circle cx="16" cy="16" r="${radius}" fill="none" stroke="#fff" stroke-width="${width}" ${more}/>`
/**
 * Sets copies of a shape evenly around the middle. The shape has to be drawn at the top of the
 * box; `first` turns the whole set clockwise from there. So four copies from 45 sit at 45, 135,
 * 225 and 315 degrees, between the places that four copies from 0 take, and one copy from 180 sits
 * at the bottom.
 */
const repeat = (count, shape, first = 0) =>
  Array.from({ length: count }, (_, index) => {
    // With three copies the angles are 0, 120 and 240; the last copy stops one step before the
    // full turn, so none lies on the first.
    const angle = first + (index * 360) / count
    // The turn has to name 16 16, the middle of the rings; without it SVG would turn the shape
    // about the box's upper left corner.
    return `<g transform="rotate(${angle} 16 16)">${shape}</g>`
  }).join('')
/**
 * A triangle at the top of the box, with its flat side at the height `from` and its tip at `to`.
 * Heights grow downwards, so the order of the two decides where it points: 1.2 to 5.6 points
 * inwards at the sphere, 3.6 to -0.3 points outwards. A width of 5.5 runs from 13.25 to 18.75.
 */
const spike = (width, from, to) => `<path d="M${16 - width / 2} ${from}H${16 + width / 2}L16 ${to}Z" fill="#fff"/>`
/**
 * `at` is the height of the stud's middle, not of its upper edge: a radius of 1.9 at 2.2 covers
 * 0.3 to 4.1, which stays inside the box.
 */
const stud = (radius, at) => `<circle cx="16" cy="${at}" r="${radius}" fill="#fff"/>`

/**
 * The outer line that several rings share. It covers the radii 14.05 to 15.55, so it just fits the
 * box's 16. Its middle lies at the height 16 - 14.8 = 1.2, where the inward spikes begin, so their
 * flat sides vanish in the line.
 */
const EDGE = ring(14.8, 1.5)

/** Whom a power reaches, drawn round the sphere: points for foes, studs for allies, inwards at a target, outwards all around. */
export const RINGS = [
  ['affects-target-only', 'Affects Target Only', EDGE + repeat(4, spike(5.5, 1.2, 5.6))],
  [
    'cone',
    'Cone',
    EDGE + '<path d="M3.2 6.8A15.8 15.8 0 0 1 28.8 6.8L24.9 9.4A11.2 11.2 0 0 0 7.1 9.4Z" fill="#fff"/>',
  ],
  ['pbaoe', 'PBAoE', ring(12.6, 1.3) + repeat(12, spike(4.2, 3.6, -0.3))],
  ['targeted-aoe', 'Targeted AoE', EDGE + ring(12.4, 0.9) + repeat(4, spike(5.5, 1.2, 6.4), 45)],
  ['pbaoe-allies', 'PBAoE Allies', ring(13.4, 1.3) + repeat(8, stud(1.9, 2.2))],
  ['targeted-aoe-allies', 'Targeted AoE Allies', EDGE + ring(12.4, 0.9) + repeat(4, stud(2.3, 2.8), 45)],
  ['summon', 'Summon', EDGE + repeat(3, '<path d="M16 0.2L19.6 3.6 16 7 12.4 3.6Z" fill="#fff"/>')],
  [
    'location',
    'Location',
    ring(14.6, 2, 'pathLength="80" stroke-dasharray="6 4" stroke-dashoffset="3"') + repeat(1, spike(7, 0.6, 6.4), 180),
  ],
]
