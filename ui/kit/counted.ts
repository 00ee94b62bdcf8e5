/** "1 file", "3 files". A word that has another plural brings it. */
export const counted = (count: number, one: string, many = `${one}s`): string => `${count} ${count === 1 ? one : many}`
