import { ArrowLeft } from 'lucide-react'
import type { LinkProps } from 'react-router'
import { ButtonLink } from './ButtonLink.tsx'

/** The link above a page's title that leads back, such as "Back to Home". */
export const BackLink = ({ to, children }: Pick<LinkProps, 'to' | 'children'>) => (
  <ButtonLink to={to} variant="quiet" size="small" className="tm-back">
    <ArrowLeft aria-hidden />
    {children}
  </ButtonLink>
)
