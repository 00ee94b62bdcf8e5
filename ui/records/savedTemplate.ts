/** A record kept under a name, to start others of its kind from. */
export interface SavedTemplate {
  name: string
  description: string
  tags: string[]
  entityType: string
  isPublic: boolean
  templateData: object
  usageCount: number
  ratings: unknown[]
}
