const UNITS = [
  [1024 ** 3, 2, 'GB'],
  [1024 ** 2, 2, 'MB'],
  [1024, 1, 'KB'],
] as const

/** A size as one reads it: "512 B", "1.5 KB". */
export function formatAssetBytes(size: number): string {
  const [unit, decimals, name] = UNITS.find(([bytes]) => size >= bytes) ?? [1, 0, 'B']
  return `${(size / unit).toFixed(decimals)} ${name}`
}
