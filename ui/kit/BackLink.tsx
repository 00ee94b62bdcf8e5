import { ArrowLeft } from 'lucide-react'
import type { LinkProps } from 'react-router'
import { ButtonLink } from './ButtonLink.tsx'

/** The way up from a page, above its title. */
export const BackLink = ({ to, children }: Pick<LinkProps, 'to' | 'children'>) => (
  <ButtonLink to={to} variant="quiet" size="small" className="tm-back">
    <ArrowLeft aria-hidden />
    {children}
  </ButtonLink>
)
