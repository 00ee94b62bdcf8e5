import { parseAnimationSource } from '#ui/defs/animations/readAnimation.ts'
import { parseIncarnatePowerDef } from '#ui/defs/incarnates/readIncarnatePower.ts'
import { parseInherentPowerDef } from '#ui/defs/inherent-powers/readInherentPower.ts'
import { parseTemporaryPowerDef } from '#ui/defs/temporary-powers/readTemporaryPower.ts'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { messageOf } from '#ui/records/messageOf.ts'
import type { ExampleDetails } from './exampleDetails.ts'

type Reader = (text: string, name: string | null, options: { fileName: string }) => object | null | undefined

/** The readers for kinds whose text is read again for the details, because the index knows less about them. */
const READERS: ReadonlyMap<string, Reader> = new Map<string, Reader>([
  ['incarnate', parseIncarnatePowerDef],
  ['temporary', parseTemporaryPowerDef],
  ['inherent', parseInherentPowerDef],
  ['animation', parseAnimationSource],
])

export interface ReadExample {
  /** The fields of the entry; undefined if none was found, or if the kind has no reader. */
  parsed?: Readonly<Record<string, unknown>>
  parserError?: string
}

export function readExample({ suiteType, rawText, parserTarget, sourceFile, sourcePath }: ExampleDetails): ReadExample {
  if (!rawText) return {}
  try {
    const parsed = READERS.get(suiteType)?.(rawText, parserTarget || null, { fileName: sourceFile || sourcePath })
    return parsed ? { parsed: fieldsOf(parsed) } : {}
  } catch (reason) {
    return { parserError: messageOf(reason) || 'Deterministic parser failed.' }
  }
}
