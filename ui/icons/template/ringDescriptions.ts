/** What each targeting ring says about a power, by the ring's id. */
export const RING_DESCRIPTIONS: ReadonlyMap<string, string> = new Map([
  ['none', 'No border — the power affects the caster only.'],
  ['affects-target-only', 'Affects Target Only — single-target powers.'],
  ['cone', 'Cone — affects an area in front of the caster.'],
  ['pbaoe', 'PBAoE — point-blank area effect centered on the caster.'],
  ['targeted-aoe', 'Targeted AoE — area effect centered on the target.'],
  ['pbaoe-allies', 'PBAoE Allies — affects allies around the caster.'],
  ['targeted-aoe-allies', 'Targeted AoE Allies — affects allies around the target.'],
  ['summon', 'Summon — creates a pet or object.'],
  ['location', 'Location — placed at a chosen location.'],
])
