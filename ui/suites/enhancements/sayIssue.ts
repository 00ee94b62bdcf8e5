import type { EnhancementValidationIssue } from '#ui/defs/enhancements/checks/validationIssue.ts'

interface Named {
  enhancements: readonly { Name: string }[]
}

/** Returns the message of an issue, after the name of the enhancement that it is about. */
export function sayIssue({ enhancements }: Named, { field, message }: EnhancementValidationIssue): string {
  const place = /^enhancements\[(\d+)\]/.exec(field)?.[1]
  if (place === undefined) return message
  return `${enhancements[Number(place)]?.Name || `Enhancement ${Number(place) + 1}`}: ${message}`
}
