/** Formats a number for definition files: at most six decimals, and no trailing zeros. */
export const formatDefNumber = (value: number): string => String(Math.round(value * 1e6) / 1e6)
