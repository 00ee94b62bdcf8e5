/*
 * Holds the data that `makeSymbols` reads: categories with their symbols in one string each, and
 * drawings for the ids that have their own. An entry in `OWN_PATHS` is found by the symbol's id,
 * before the name after " = " is looked at, so an id listed there does not reach the free set.
 * Each drawing is a list, even for a single outline, because a shape and its holes belong to one
 * symbol. The round and straight parts are put together from the imported helpers once, when the
 * module loads. The strings are split at each comma, so a trailing comma would add an entry with
 * an empty id.
 */
import { around, bar, burst, disc } from './plainShapes.mjs'

/**
 * The symbols by category, as "id" or "id = its name in the free set"; what the set lacks is drawn in `OWN_PATHS`.
 * A symbol's own name is its id in words.
 */
export const SYMBOL_TABLE = [
  [
    'animals',
    'Animals & Creatures',
    `wolf = wolf-head, lion, tiger = tiger-head, bear = bear-head, eagle = eagle-head, raven, owl = barn-owl,
     snake, spider = spider-alt, scorpion, shark = shark-jaws, horse = horse-head, fox = fox-head, bat,
     paw = paw-print, ram = ram-profile, gorilla`,
  ],
  [
    'beasts',
    'Beasts & Mythical Creatures',
    `dragon = dragon-head, phoenix, griffin = griffin-symbol, unicorn, pegasus, hydra, minotaur, wyvern,
     werewolf, imp = imp-laugh, djinn, sea-serpent, tyrannosaur = dinosaur-rex, demon = daemon-skull`,
  ],
  [
    'people',
    'People & Silhouettes',
    `person, runner = sprint, kneeling, meditation, muscled-torso = muscular-torso, muscles = muscle-up, biceps,
     fist, punch, kick = high-kick, open-hand = open-palm, cowled, eye`,
  ],
  [
    'heroes',
    'Heroes & Classes',
    `domino-mask, cape, wings = angel-wings, winged-emblem, winged-foot = wingfoot, knight = black-knight-helm,
     spartan = spartan-helmet, viking = viking-helmet, samurai = samurai-helmet, ninja = ninja-head,
     gunslinger = western-hat, pirate = pirate-skull, gladiator = barbute, hood`,
  ],
  [
    'weapons',
    'Weapons & Combat',
    `sword = broadsword, crossed-swords, battle-axe, bow = high-shot, dagger = plain-dagger, katana, trident,
     mace = spiked-mace, shuriken = ninja-star, pistol = pistol-gun, bullseye, claws = claw-slashes,
     hammer = thor-hammer, boxing-glove`,
  ],
  [
    'arms',
    'Arms & Warfare',
    `shield, round-shield, cracked-shield, checked-shield, halberd, crossbow, cannon, battle-tank,
     bomb = unlit-bomb, scythe, flail, dynamite, missiles = missile-swarm, breastplate`,
  ],
  [
    'elements',
    'Elements & Forces',
    `flame, lightning-bolt, drop, snowflake = snowflake-2, tornado, ice-spear, ring-of-fire = fire-ring,
     explosion, rock, wind = wind-slap, wave-lines = waves, poison-cloud, magnet,
     three-bolts = lightning-trio`,
  ],
  [
    'forces',
    'Forces of Nature & Cosmos',
    `sun, moon, comet = comet-spark, ringed-planet, galaxy, eclipse, vortex, volcano = smoking-volcano,
     earthquake = earth-crack, tidal-wave = big-wave, meteor = burning-meteor, north-star = polar-star`,
  ],
  [
    'mystic',
    'Mystic & Occult',
    `ankh, third-eye, eye-of-horus, yin-yang, pentacle, crystal-ball, skull = death-skull,
     skull-and-bones = skull-crossed-bones, ghost, evil-eyes, ouroboros, triquetra`,
  ],
  [
    'arcane',
    'Arcane & Ritual',
    `potion = round-potion, scroll = scroll-unfurled, staff = wizard-staff, wand = crystal-wand, magic-swirl,
     cauldron, crystals = crystal-cluster, burning-book, evil-book, heptagram, spell-cast = bolt-spell-cast, candle = candle-flame`,
  ],
  [
    'tech',
    'Tech & Science',
    `atom, cog, microchip, dna = dna1, biohazard, radioactive, flask = erlenmeyer, satellite, circuitry, power = power-button,
     brain, cyber-eye`,
  ],
  [
    'machines',
    'Machines & Gadgets',
    `rocket, helicopter, jet = jet-fighter, robot = robot-golem, mecha = mecha-head, flying-saucer = ufo, ray-gun, spanner,
     light-bulb, anvil, saw-blade = circular-saw, ship-wheel`,
  ],
  [
    'nature',
    'Nature',
    `leaf = falling-leaf, oak-leaf, maple-leaf, tree = oak, pine-tree, rose, mushroom, shamrock, acorn, feather, sprout, peaks`,
  ],
  [
    'wilds',
    'Wilds & Flora',
    `thorns = thorny-vine, lotus, cactus, palm-tree, butterfly, bee, frog, snail, scarab = scarab-beetle, turtle,
     dragonfly, vine = vine-leaf`,
  ],
  [
    'emblems',
    'Shapes & Emblems',
    `star, cross = health-normal, heart = hearts, chevron-up, anchor, fleur-de-lys, spade = spades, club = clubs,
     iron-cross, infinity, omega, laurels, seven-pointed-star, peace-dove`,
  ],
  [
    'treasures',
    'Treasures & Relics',
    `coin, gem = cut-diamond, trophy, crown = queen-crown, treasure-chest = open-treasure-chest, diamond-ring,
     key = skeleton-key, chalice = holy-grail, hourglass, emerald, necklace = gem-necklace, magic-lamp`,
  ],
]

/**
 * The middle of the box of 32 units, from which the wheel's rim, hub and spokes and the
 * satellite's body are drawn. `slanted` starts from the same point but writes its 16 out again, so
 * both have to change together, or the satellite's cells would drift away from its body.
 */
const MIDDLE = [16, 16]

/** From the bottom left to the top right, so far along and across. */
const slanted = (along, across = 0) => [16 + (along + across) * Math.SQRT1_2, 16 + (across - along) * Math.SQRT1_2]

/**
 * Six bars from the middle outwards, at 0, 1/6, 2/6 and so on up to 5/6 of a turn. Their reach of
 * 15.5 goes past the rim's 11.2, which leaves a handle of 4.3 outside it, and ends half a unit
 * before the box's edge. They cross the open ring between hub and rim: there the rim counts +1,
 * its hole -1 and the spoke +1, so the spoke stays filled under the non-zero rule.
 */
const SPOKES = [0, 1, 2, 3, 4, 5].map(place => bar(MIDDLE, around(place / 6, 15.5), 2.6))

/** The cells on both sides of a satellite. */
const CELLS = [-15, -9, 4.8, 10.8].map(start => bar(slanted(start), slanted(start + 4.2), 11))

/**
 * A round contact with a hole: a disc of radius 3.8 less one of 1.4 leaves a ring 2.4 wide. It
 * gives a list of two shapes, which is why `circuitry` spreads it. The traces that lead to a
 * contact stop 1.5 before its middle, for example at 25 for the one at 26.5, just outside the
 * hole's 1.4. A trace that ran on to the middle would fill part of the hole again.
 */
const contact = place => [disc(place, 3.8), disc(place, 1.4, true)]

/** In the box of 32 by 32 units. Holes run the other way round. */
export const OWN_PATHS = {
  'ship-wheel': [disc(MIDDLE, 11.2), disc(MIDDLE, 8.4, true), ...SPOKES, disc(MIDDLE, 3.6)],
  explosion: [burst(11, [15.5, 12], 7), burst(11, [6.5, 5], 3, true)],
  satellite: [...CELLS, bar(slanted(-5), slanted(5), 2.4), disc(MIDDLE, 3.6)],
  circuitry: [
    bar([6, 1], [6, 11], 2.6),
    bar([6, 10.4], [12.6, 17], 2.6),
    bar([12, 16], [12, 25], 2.6),
    ...contact([12, 26.5]),
    bar([16, 1], [16, 8], 2.6),
    ...contact([16, 9.5]),
    bar([26, 1], [26, 13], 2.6),
    bar([26, 12.4], [21.4, 17], 2.6),
    bar([22, 16], [22, 31], 2.6),
    bar([4, 31], [4, 22], 2.6),
    ...contact([4.6, 20.5]),
  ],
  star: ['M16 1.5L20.6 11.2 31 12.6 23.4 20 25.3 30.5 16 25.4 6.7 30.5 8.6 20 1 12.6 11.4 11.2Z'],
  'chevron-up': ['M16 3L29.5 16.5V24L16 10.5 2.5 24V16.5Z', 'M16 15.5L25.5 25V31L16 21.5 6.5 31V25Z'],
  'lightning-bolt': ['M20 1L5.5 18.5H14L11 31 26.5 12.5H17.5Z'],
  eye: [
    'M1 16C6 8.5 11 5.5 16 5.5S26 8.5 31 16C26 23.5 21 26.5 16 26.5S6 23.5 1 16Z',
    'M16 8.5A7.5 7.5 0 0 0 16 23.5 7.5 7.5 0 0 0 16 8.5Z',
    'M16 11.5A4.5 4.5 0 0 1 16 20.5 4.5 4.5 0 0 1 16 11.5Z',
  ],
  coin: [
    'M16 1.5A14.5 14.5 0 0 1 16 30.5 14.5 14.5 0 0 1 16 1.5Z',
    'M16 4.5A11.5 11.5 0 0 0 16 27.5 11.5 11.5 0 0 0 16 4.5Z',
    'M16 7L18.6 12.7 24.8 13.4 20.2 17.6 21.5 23.7 16 20.6 10.5 23.7 11.8 17.6 7.2 13.4 13.4 12.7Z',
  ],
  phoenix: [
    'M16 9.5C17.6 8.6 18.3 7.2 17.9 5.4L20.6 6.2C20 3.6 17.9 2 15.4 2.2 12.9 2.4 11.9 4.4 12.7 6.3 13.3 7.8 13.2 8.8 12.4 10.2 10.8 13 12.1 16.6 16 18.4 19.9 16.6 20.2 12.4 16 9.5Z',
    'M12 17.5C7.6 17.6 3.4 14.4 1 6.5 3.8 9.4 5.6 10.3 7.6 10.6 5.4 8.6 4.4 6.2 4.4 2.6 6.4 7.4 8.6 9.4 11 10.4 10 13 10.3 15.4 12 17.5Z',
    'M20 17.5C24.4 17.6 28.6 14.4 31 6.5 28.2 9.4 26.4 10.3 24.4 10.6 26.6 8.6 27.6 6.2 27.6 2.6 25.6 7.4 23.4 9.4 21 10.4 22 13 21.7 15.4 20 17.5Z',
    'M16 31C13.6 28.4 13.2 26 14 23 11.6 25 9.2 25.4 6 24.2 9.6 23.4 11.4 21.6 12.4 18.8L16 20.4 19.6 18.8C20.6 21.6 22.4 23.4 26 24.2 22.8 25.4 20.4 25 18 23 18.8 26 18.4 28.4 16 31Z',
  ],
}
