import type { ReactNode } from 'react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'

/** A tag. It can wrap to several lines, because users write tags themselves. */
export const Tag = ({ children }: { children: ReactNode }) => (
  <StatusPill className="max-w-full wrap-anywhere whitespace-normal">{children}</StatusPill>
)
