import type { CSSProperties } from 'react'
import { APP_NAME } from './appIdentity.ts'

export const FULL_LOGO = './branding/logo-full.png'

const LOGOS = { full: FULL_LOGO, transparent: FULL_LOGO, icon: FULL_LOGO, iconTransparent: FULL_LOGO }

export type LogoVariant = keyof typeof LOGOS

export const LOGO_ALT = `${APP_NAME} logo`

interface LogoImageProps {
  variant?: LogoVariant
  alt?: string
  style?: CSSProperties | undefined
}

/** The logo, as large as its box allows. */
export const LogoImage = ({ variant = 'full', alt = LOGO_ALT, style }: LogoImageProps) => (
  <img
    className="tm-logo"
    src={Object.hasOwn(LOGOS, variant) ? LOGOS[variant] : FULL_LOGO}
    alt={alt}
    style={style}
    draggable={false}
  />
)
