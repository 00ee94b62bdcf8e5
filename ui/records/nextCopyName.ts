/** The first free name for a copy: `Fire_Copy1`, and of that one `Fire_Copy2`. */
export function nextCopyName(name: string, taken: readonly string[] = []): string {
  const base = name.replace(/_Copy\d*$/, '')
  let number = 1
  while (taken.includes(`${base}_Copy${number}`)) number++
  return `${base}_Copy${number}`
}
