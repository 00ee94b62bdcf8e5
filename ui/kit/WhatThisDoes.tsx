/*
 * Presets a `Fold` with the question mark icon, a default title and closed state; `children` and
 * `className` reach it through the rest props.
 */
import { CircleQuestionMark } from 'lucide-react'
import type { ReactNode } from 'react'
import { Fold } from './Fold.tsx'

interface WhatThisDoesProps {
  title?: ReactNode
  children: ReactNode
  className?: string
  defaultOpen?: boolean
}

/** An explanation that users open when they need it. */
export const WhatThisDoes = ({ title = 'What this does', defaultOpen = false, ...rest }: WhatThisDoesProps) => (
  <Fold icon={CircleQuestionMark} label={title} defaultOpen={defaultOpen} bodyClass="tm-fold-text" {...rest} />
)
