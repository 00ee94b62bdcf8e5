/** The number of values in a table with one for each level. */
export const LEVEL_COUNT = 50

const LAST = LEVEL_COUNT - 1

/**
 * Returns values for the levels 1 to 50. Only a curve between two positive ends can be geometric; all others are
 * straight lines.
 */
export function buildLevelCurve(start: number, end: number, mode: 'linear' | 'geometric' = 'linear'): number[] {
  const isGeometric = mode === 'geometric' && start > 0 && end > 0
  return Array.from({ length: LEVEL_COUNT }, (_, level) =>
    isGeometric ? start * (end / start) ** (level / LAST) : start + (end - start) * (level / LAST),
  )
}

export const scaleTable = (values: readonly number[], factor: number): number[] => values.map(value => value * factor)

/** Whether a value has a number for each level, as such tables need it. */
export const isLevelCurve = (value: unknown): value is readonly number[] =>
  Array.isArray(value) && value.length === LEVEL_COUNT && value.every(Number.isFinite)
