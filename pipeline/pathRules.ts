import { thisMachine } from '#host/hostSecurity.ts'
import { createSecurityPolicy } from '#host/securityPolicy.ts'

/** The host's rules for paths. They are needed here too, since the folders of a run come from the page. */
export const pathRules = createSecurityPolicy(thisMachine())
