import type { CSSProperties } from 'react'
import { LogoImage, type LogoVariant } from './LogoImage.tsx'

interface LogoPanelProps {
  variant?: LogoVariant
  alt?: string
  frameStyle?: CSSProperties | undefined
  imageStyle?: CSSProperties | undefined
}

/** The logo in a dark frame of its own, so that it reads on any ground. */
export const LogoPanel = ({ frameStyle, imageStyle, ...logo }: LogoPanelProps) => (
  <span className="tm-logo-panel" style={frameStyle}>
    <LogoImage {...logo} style={imageStyle} />
  </span>
)
