import type { ComponentProps } from 'react'
import { Button } from './Button.tsx'

type IconButtonProps = Omit<ComponentProps<typeof Button>, 'title' | 'aria-label'> & { label: string }

/** A button that shows only an icon; the label is its tooltip and what screen readers say. */
export function IconButton({ label, variant = 'quiet', ...rest }: IconButtonProps) {
  return <Button data-icon-only="" variant={variant} title={label} aria-label={label} {...rest} />
}
