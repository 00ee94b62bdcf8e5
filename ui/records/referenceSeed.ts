/** Where a record came from. It decides whether the record may go on using the message keys of its source. */
export interface ReferenceSeed {
  workflow?: string
  sourceInternalName?: string
  originalName?: string
}
