/** Returns "1 file" or "3 files". Pass `many` for a word with an irregular plural. */
export const counted = (count: number, one: string, many = `${one}s`): string => `${count} ${count === 1 ? one : many}`
