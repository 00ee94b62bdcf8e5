import type { ReactNode } from 'react'
import { type Badge, Badges } from '../Badges.tsx'

interface CardSectionProps {
  title: string
  badges: readonly (Badge | false)[]
  children?: ReactNode
}

/** A section in the card of an enhancement: badges for its state, and the controls that change it. */
export const CardSection = ({ title, badges, children }: CardSectionProps) => (
  <section className="grid gap-2 border-t border-line pt-4">
    <div className="tm-row gap-1.5">
      <h4 className="mr-1 font-semibold">{title}</h4>
      <Badges of={badges} />
    </div>
    {children}
  </section>
)
