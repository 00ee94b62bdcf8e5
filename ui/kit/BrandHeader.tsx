/*
 * Lays out a logo, an eyebrow line, a title, a text and buttons in one section, with further
 * content below them. Texts that are left out fall back to the program's own, while an empty
 * subtitle or description drops its paragraph. The size only picks a class, so the arrangement
 * itself is up to the style sheet.
 */
import type { CSSProperties, ReactNode } from 'react'
import { APP_DESCRIPTION, APP_NAME, APP_SUBTITLE } from './appIdentity.ts'
import { LogoPanel } from './LogoPanel.tsx'
import type { LogoVariant } from './logos.ts'

/** The layouts of the header, each with its class. */
export const BRAND_HEADER_SIZES = {
  /** One centred column under a glow. */
  hero: 'tm-brand-hero',
  /** A column on narrow windows, else a row. */
  section: 'tm-brand-section',
  /** A row. */
  compact: 'tm-brand-compact',
} as const

interface BrandHeaderProps {
  size?: keyof typeof BRAND_HEADER_SIZES
  title?: string
  subtitle?: string
  description?: string
  logoVariant?: LogoVariant
  showLogo?: boolean
  actions?: ReactNode
  children?: ReactNode
  /**
   * This and the style props below are gathered into one rest object, and each goes to a single
   * element; this one goes to the outer section.
   */
  style?: CSSProperties
  logoFrameStyle?: CSSProperties
  logoImageStyle?: CSSProperties
  titleStyle?: CSSProperties
  subtitleStyle?: CSSProperties
  descriptionStyle?: CSSProperties
}

/** A header with the logo, for the program or one of its pages. */
export function BrandHeader({
  size = 'section',
  title = APP_NAME,
  subtitle = APP_SUBTITLE,
  description = APP_DESCRIPTION,
  logoVariant = 'transparent',
  showLogo = true,
  actions,
  children,
  ...styles
}: BrandHeaderProps) {
  // A size that isn't a key of the table gets the section layout. Object.hasOwn also turns down
  // inherited names such as "toString", which a plain lookup would find.
  const arrangement = Object.hasOwn(BRAND_HEADER_SIZES, size) ? BRAND_HEADER_SIZES[size] : BRAND_HEADER_SIZES.section
  return (
    <section className={`tm-brand-header ${arrangement}`} style={styles.style}>
      <div className="tm-brand-row">
        {showLogo && (
          <LogoPanel variant={logoVariant} frameStyle={styles.logoFrameStyle} imageStyle={styles.logoImageStyle} />
        )}
        <div className="tm-brand-words">
          {subtitle && (
            <p className="tm-eyebrow" style={styles.subtitleStyle}>
              {subtitle}
            </p>
          )}
          <h1 style={styles.titleStyle}>{title}</h1>
          {description && (
            <p className="tm-brand-text" style={styles.descriptionStyle}>
              {description}
            </p>
          )}
          {actions && <div className="tm-row">{actions}</div>}
        </div>
      </div>
      {children && <div className="tm-brand-more">{children}</div>}
    </section>
  )
}
