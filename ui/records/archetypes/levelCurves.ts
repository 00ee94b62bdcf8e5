/** Values in a table that has one for each level. */
export const LEVEL_COUNT = 50

const LAST = LEVEL_COUNT - 1

/** Values from level 1 to 50. Only a curve between two positive ends can be geometric; any other is a straight line. */
export function buildLevelCurve(start: number, end: number, mode: 'linear' | 'geometric' = 'linear'): number[] {
  const isGeometric = mode === 'geometric' && start > 0 && end > 0
  return Array.from({ length: LEVEL_COUNT }, (_, level) =>
    isGeometric ? start * (end / start) ** (level / LAST) : start + (end - start) * (level / LAST),
  )
}

export const scaleTable = (values: readonly number[], factor: number): number[] => values.map(value => value * factor)

/** Whether a value can stand in a table for its levels. */
export const isLevelCurve = (value: unknown): value is readonly number[] =>
  Array.isArray(value) && value.length === LEVEL_COUNT && value.every(Number.isFinite)
