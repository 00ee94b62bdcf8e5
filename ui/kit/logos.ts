import { APP_NAME } from './appIdentity.ts'

export const FULL_LOGO = './branding/logo-full.png'
export const LOGO_ALT = `${APP_NAME} logo`

/** The picture of each variant: one for all of them, so far. */
export const LOGOS = { full: FULL_LOGO, transparent: FULL_LOGO, icon: FULL_LOGO, iconTransparent: FULL_LOGO }

export type LogoVariant = keyof typeof LOGOS
