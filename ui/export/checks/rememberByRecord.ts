export interface StructureOptions {
  includeReferenceCompare?: boolean
}

/**
 * A page asks the same of its record several times at each keystroke. Records are never changed in place, so an answer
 * holds as long as its record lives.
 */
export function rememberByRecord<Answer>(
  work: (entityType: string, entity: object, options: StructureOptions) => Answer,
) {
  const answers = new WeakMap<object, Map<string, Answer>>()
  return (entityType: string, entity: object, options: StructureOptions = {}): Answer => {
    const ofEntity = answers.get(entity) ?? new Map<string, Answer>()
    answers.set(entity, ofEntity)
    const key = `${entityType} ${options.includeReferenceCompare !== false}`
    const known = ofEntity.get(key)
    if (known) return known
    const answer = work(entityType, entity, options)
    ofEntity.set(key, answer)
    return answer
  }
}
