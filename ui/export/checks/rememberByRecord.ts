import { loadedStockNames } from '#ui/reference/stockNames.ts'
import { type ProjectNames, storedNames } from '../references/projectNames.ts'

export interface StructureOptions {
  includeReferenceCompare?: boolean
}

interface Remembered<Answer> {
  names: ProjectNames
  stock: ReturnType<typeof loadedStockNames>
  answer: Answer
}

/**
 * Remembers the result of a check for each record, because a page asks for it several times at each keystroke. Records
 * are never changed in place, so a result is valid until another record changes, which this one may refer to, or more
 * names of the game are loaded.
 */
export function rememberByRecord<Answer>(
  work: (entityType: string, entity: object, options: StructureOptions) => Answer,
) {
  const answers = new WeakMap<object, Map<string, Remembered<Answer>>>()
  return (entityType: string, entity: object, options: StructureOptions = {}): Answer => {
    const [names, stock] = [storedNames(), loadedStockNames()]
    const ofEntity = answers.get(entity) ?? new Map<string, Remembered<Answer>>()
    answers.set(entity, ofEntity)
    const key = `${entityType} ${options.includeReferenceCompare !== false}`
    const known = ofEntity.get(key)
    if (known?.names === names && known.stock === stock) return known.answer
    const answer = work(entityType, entity, options)
    ofEntity.set(key, { names, stock, answer })
    return answer
  }
}
