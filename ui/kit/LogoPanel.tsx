import type { CSSProperties } from 'react'
import { LogoImage } from './LogoImage.tsx'
import type { LogoVariant } from './logos.ts'

interface LogoPanelProps {
  variant?: LogoVariant
  alt?: string
  frameStyle?: CSSProperties | undefined
  imageStyle?: CSSProperties | undefined
}

/** The logo in a dark frame, so that it is readable on any background. */
export const LogoPanel = ({ frameStyle, imageStyle, ...logo }: LogoPanelProps) => (
  <span className="tm-logo-panel" style={frameStyle}>
    <LogoImage {...logo} style={imageStyle} />
  </span>
)
