import type { ReactNode } from 'react'
import { StatusPill } from '#ui/kit/StatusPill.tsx'

/** A tag is the user's own words, and may need several lines. */
export const Tag = ({ children }: { children: ReactNode }) => (
  <StatusPill className="max-w-full wrap-anywhere whitespace-normal">{children}</StatusPill>
)
