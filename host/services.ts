import type { Flavor } from '#bridge/flavor.ts'
import type { HostSecurity } from './hostSecurity.ts'
import type { Shell } from './shell/shell.ts'

/** What every channel handler may use. Made once at start and handed to the function that builds the handlers. */
export interface HostServices {
  shell: Shell
  flavor: Flavor
  security: HostSecurity
}
