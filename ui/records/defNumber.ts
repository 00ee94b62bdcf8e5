/** A number as definition files hold it: at most six decimals, and no trailing zeros. */
export const formatDefNumber = (value: number): string => String(Math.round(value * 1e6) / 1e6)
