import type { Flavor } from '#bridge/flavor.ts'

interface PackageDescription {
  version: string
  tessmark?: { flavor?: string; publicRelease?: unknown }
}

/** Decides which flavor runs. A package that says `public` always stays so; the page build follows the same rule. */
export function decideFlavor(description: PackageDescription, appFlavor: string | undefined): Flavor {
  return description.tessmark?.flavor === 'public' || appFlavor === 'public' ? 'public' : 'developer'
}
