const UNITS = [
  [1024 ** 3, 2, 'GB'],
  [1024 ** 2, 2, 'MB'],
  [1024, 1, 'KB'],
] as const

/** Formats a size, such as "512 B" or "1.5 KB". */
export function formatAssetBytes(size: number): string {
  const [unit, decimals, name] = UNITS.find(([bytes]) => size >= bytes) ?? [1, 0, 'B']
  return `${(size / unit).toFixed(decimals)} ${name}`
}
