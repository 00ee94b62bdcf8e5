type Lists = Readonly<Record<string, readonly unknown[]>>

/** Incarnate slots are made, but they are no suite of their own. */
export const ALL_SUITES = 7

export const countForged = (content: Lists) => Object.values(content).reduce((sum, { length }) => sum + length, 0)

export const countActiveSuites = ({ incarnateSlots: _slots, ...suites }: Lists) =>
  Object.values(suites).filter(({ length }) => length > 0).length
