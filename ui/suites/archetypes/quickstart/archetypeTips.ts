/** Advice for building on each stock class: its powersets, what its tables mean, and what to keep. */
const ARCHETYPE_TIPS: ReadonlyMap<string, readonly string[]> = new Map([
  [
    'PC_Blaster',
    [
      'A Blaster has ranged damage as its primary and a support or manipulation set as its secondary; a clone keeps that structure.',
      'Its ranged damage modifier is the highest of all, and low hit points pay for it: rebalance before you raise its survivability.',
      'With the stock Blaster as its base your class keeps valid hit point and damage curves for every level.',
    ],
  ],
  [
    'PC_Controller',
    [
      'A Controller has control as its primary and buffs and debuffs as its secondary.',
      'It trades damage for holds, immobilizes and team utility, so its damage tables are low on purpose.',
      "Fields that gate a class in the game's store, such as StoreRequires, are never exported: if your server gates the class, do it there.",
    ],
  ],
  [
    'PC_Defender',
    [
      'A Defender has buffs and debuffs as its primary and ranged damage as its secondary, the inverse of a Corruptor.',
      'Its buff and debuff modifiers are the strongest among heroes: leave them intact when you clone it.',
      'Hit points and damage are moderate, because its strength is what it adds to a team.',
    ],
  ],
  [
    'PC_Scrapper',
    [
      'A Scrapper has melee damage as its primary and defense as its secondary.',
      'Its melee damage modifier is high; its critical hits come from the powersets, not from the class tables.',
      'It survives well, though not like a Tanker, so keep its resistance caps where they are.',
    ],
  ],
  [
    'PC_Tanker',
    [
      'A Tanker has defense as its primary and melee damage as its secondary, the inverse of a Scrapper or a Brute.',
      'The highest hit points and resistance caps among heroes are what makes it a Tanker.',
      'Its damage modifiers are modest: raise them, and you have a Scrapper with more hit points.',
    ],
  ],
  [
    'PC_Peacebringer',
    [
      'A Peacebringer is a Kheldian with fixed sets of its own, Luminous Blast and Luminous Aura, and forms to shift into.',
      'Its balance assumes the Nova and Dwarf forms, so a clone without them feels weaker than its tables look.',
      'Kheldians are tied to their story: look at AllowedOrigins before you widen it.',
    ],
  ],
  [
    'PC_Warshade',
    [
      'A Warshade mirrors the Peacebringer with Umbral Blast, Umbral Aura and tools that weaken its foes.',
      'Its curves assume that the player switches between forms.',
      'Leave AllowedOrigins as the class has it: a Warshade, too, is bound to its story.',
    ],
  ],
  [
    'V_PC_Brute',
    [
      'A Brute has melee damage as its primary and defense as its secondary, and Fury raises its damage while it fights.',
      'Its hit points lie between a Scrapper and a Tanker, and its low base damage modifier waits for Fury to multiply it.',
      'Whatever you add to the base damage is multiplied by Fury as well.',
    ],
  ],
  [
    'V_PC_Stalker',
    [
      'A Stalker has melee damage as its primary, and Hide in its defense secondary.',
      'It has fewer hit points than a Scrapper: that is the price of Assassin Strike.',
      'Its critical hits live in the powersets, so the tables only need to be cloned faithfully.',
    ],
  ],
  [
    'V_PC_Corruptor',
    [
      'A Corruptor has ranged damage as its primary and buffs and debuffs as its secondary, the inverse of a Defender.',
      'Its inherent power is Scourge, and its damage tables lie between those of a Blaster and a Defender.',
      'It is a good base for villains that deal damage and support others.',
    ],
  ],
  [
    'V_PC_Dominator',
    [
      'A Dominator has control as its primary and an assault set as its secondary.',
      'Its base tables assume its inherent power, Domination.',
      'It is the base for any class that mixes control with damage.',
    ],
  ],
  [
    'V_PC_Mastermind',
    [
      'A Mastermind summons henchmen with its primary and has buffs and debuffs as its secondary.',
      'Its own hit points and damage are the lowest of all, because the henchmen deal the damage.',
      'Never raise its own damage without taking some from the henchmen.',
    ],
  ],
  [
    'V_PC_Arachnos_Soldier',
    [
      'An Arachnos Soldier is an epic class that grows into a Crab Spider or a Bane Spider.',
      'Team auras in the manner of Leadership are a part of what it is.',
      "The header of its class file comes along in a clone, but for the fields of the game's store.",
    ],
  ],
  [
    'V_PC_Arachnos_Widow',
    [
      'An Arachnos Widow is an epic class that grows into a Night Widow or a Fortunata.',
      'It deals melee and psionic damage, supports its team with auras and is hard to hit.',
      'Clone it from the stock file, so that its unusual tables stay intact.',
    ],
  ],
])

/**
 * Advice for a class whose id has no entry in the map above. It takes the place of class advice
 * and is never added to it, so it has to make sense alone. As it can appear under the name of any
 * class, it speaks only of what holds for all: cloning the tables, editing the header and
 * validating. The texts must differ from each other, because the list on the page uses each one as
 * its key.
 */
const DEFAULT_ARCHETYPE_TIPS: readonly string[] = [
  'Clone from the real reference archetype so every per-level table stays engine-valid.',
  'Edit header fields (name, categories, origins) rather than hand-editing attribute curves.',
  'Validate with the Power Progression Simulator before exporting.',
]

/**
 * Looks for the exact id, prefix and case included: "V_PC_Brute" finds the advice on Fury, while
 * "PC_Brute" or "Brute" gets the default list. A new stock class therefore works without an entry
 * here and merely gets general advice. The fallback applies only to an id that the map lacks; an
 * entry with an empty list would be returned as it is and show no tips. Callers receive the shared
 * list and not a copy, which is why its type is readonly.
 */
export const tipsFor = (id: string): readonly string[] => ARCHETYPE_TIPS.get(id) ?? DEFAULT_ARCHETYPE_TIPS
