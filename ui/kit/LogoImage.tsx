/*
 * Draws the logo of a variant, or the full logo if LOGOS has no such key of its own, so the image
 * still has a source.
 */
import type { CSSProperties } from 'react'
import { FULL_LOGO, LOGO_ALT, LOGOS, type LogoVariant } from './logos.ts'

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
