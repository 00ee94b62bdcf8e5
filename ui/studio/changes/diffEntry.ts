/** One value in which an override differs from the game's own. */
export interface DiffEntry {
  path: string
  label: string
  /** Missing where the game has no such value. */
  before?: unknown
  /** Missing where the override has none. */
  after?: unknown
  kind: 'added' | 'removed' | 'changed'
}
