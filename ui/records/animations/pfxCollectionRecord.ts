export interface PFXEntry {
  id: string
  createdAt: string
  updatedAt: string
  [field: string]: unknown
}

/** Effect notes of one powerset, archetype or other scope. */
export interface PFXCollectionRecord {
  /** "powerset", "archetype" or another scope name. */
  scope: string
  powersetId?: string
  archetypeId?: string
  entries: PFXEntry[]
  /** Set by every change of an entry, beside the store's own date. */
  updated_at?: string
}
