import { isSameName } from './sameName.ts'

export const isTaken = (name: string, taken: readonly string[]) => taken.some(other => isSameName(other, name))

/** Returns the first free name for a copy: `Fire_Copy1`, and for a copy of that `Fire_Copy2`. */
export function nextCopyName(name: string, taken: readonly string[] = []): string {
  const base = name.replace(/_Copy\d*$/, '')
  let number = 1
  while (isTaken(`${base}_Copy${number}`, taken)) number++
  return `${base}_Copy${number}`
}

/** Returns the name if it is free, else the first free one with 2, 3 and so on at its end. */
export function firstFree(name: string, joint: string, taken: readonly string[]): string {
  const present = new Set(taken.map(other => other.toLowerCase()))
  let free = name
  for (let number = 2; present.has(free.toLowerCase()); number++) free = `${name}${joint}${number}`
  return free
}

/** Returns the name if it is free, else the first free name for a copy. */
export const freeName = (name: string, taken: readonly string[]): string =>
  name && isTaken(name, taken) ? nextCopyName(name, taken) : name
