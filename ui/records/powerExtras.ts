import type { ReferenceSeed } from './referenceSeed.ts'

/** Further data of a power, beside its own fields. */
export interface PowerExtras {
  referenceSeed?: ReferenceSeed
  /** Lines of the imported file that have no field of their own: single lines, and blocks with the lines inside. */
  otherLines?: string[]
}
