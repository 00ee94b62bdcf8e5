import type { Flavor } from '#bridge/flavor.ts'

interface PackageDescription {
  version: string
  tessmark?: { flavor?: string; publicRelease?: unknown }
}

/** Nothing turns a package that says `public` into a developer's. The page build follows the same rule. */
export function decideFlavor(description: PackageDescription, appFlavor: string | undefined): Flavor {
  return description.tessmark?.flavor === 'public' || appFlavor === 'public' ? 'public' : 'developer'
}
