import type { ReferenceSeed } from './referenceSeed.ts'

/** What a power carries along beside its own fields. */
export interface PowerExtras {
  referenceSeed?: ReferenceSeed
  /** What the file that it came from says beyond the fields: single lines, and blocks with the lines inside. */
  otherLines?: string[]
}
