/** What went wrong, in the error's own words where it has some. */
export const sayWhy = (reason: unknown, otherwise: string): string =>
  (reason instanceof Error && reason.message) || otherwise
