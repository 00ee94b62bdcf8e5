export type NameCheck = { ok: true } | { ok: false; error: string }

const RULES: readonly (readonly [fails: (name: string) => boolean, error: string])[] = [
  [name => name.trim() === '', 'Internal name is required.'],
  [name => /\s/.test(name), 'Internal name cannot contain spaces — use underscores instead (e.g. Fire_Blast).'],
  [name => /\W/.test(name), 'Internal name can only use letters, numbers, and underscores.'],
  [name => /^\d/.test(name), 'Internal name must start with a letter, not a number.'],
]

/** Checks an internal name, by which the game's files know a thing. Returns the first fault. */
export function validateInternalName(name: string | null | undefined): NameCheck {
  const broken = RULES.find(([fails]) => fails(name ?? ''))
  return broken ? { ok: false, error: broken[1] } : { ok: true }
}
