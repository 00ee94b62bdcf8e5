import type { ReactNode } from 'react'
import { indent } from './indent.ts'

interface MoreRowProps {
  depth?: number
  tabIndex: number
  onClick: () => void
  children: ReactNode
}

/** Stands where a long list is cut, and shows more of it. */
export const MoreRow = ({ depth = 0, ...button }: MoreRowProps) => (
  <button type="button" className="tm-row-button" data-more style={indent(depth)} {...button} />
)
