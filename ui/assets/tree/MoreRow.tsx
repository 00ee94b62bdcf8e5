import type { ReactNode } from 'react'
import { indent } from './indent.ts'

interface MoreRowProps {
  depth?: number
  tabIndex: number
  onClick: () => void
  children: ReactNode
}

/** The last row of a list that was cut. A click shows more of the list. */
export const MoreRow = ({ depth = 0, ...button }: MoreRowProps) => (
  <button type="button" className="tm-row-button" data-more style={indent(depth)} {...button} />
)
