import { thisMachine } from '#host/hostSecurity.ts'
import { createSecurityPolicy } from '#host/securityPolicy.ts'

/** The host's rules for paths. The folders that a run is given come from the page as well. */
export const pathRules = createSecurityPolicy(thisMachine())
