import type { Flavor } from '#bridge/flavor.ts'

/** Set by the build of the page; undefined where the code runs without a build, as in tests. */
declare const __TESSMARK_FLAVOR__: unknown

const recorded: unknown = typeof __TESSMARK_FLAVOR__ === 'undefined' ? flavorOfEnvironment() : __TESSMARK_FLAVOR__
const flavor: Flavor = recorded === 'developer' ? 'developer' : 'public'

function flavorOfEnvironment(): unknown {
  return typeof process === 'undefined' ? undefined : process.env.APP_FLAVOR
}

export const getAppFlavor = () => flavor
export const isDeveloperBuild = () => flavor === 'developer'
export const getFlavorLabel = () => (flavor === 'developer' ? 'Developer' : 'Public')
