/*
 * Wraps form fields in a Fold with a fixed icon and hint. It starts closed unless defaultOpen is
 * set, and hasFault goes on to the Fold, which gets the fields as its children.
 */
import { SlidersHorizontal } from 'lucide-react'
import type { ReactNode } from 'react'
import { Fold } from '../Fold.tsx'

interface AdvancedSettingsProps {
  children: ReactNode
  label?: ReactNode
  defaultOpen?: boolean
  hasFault?: boolean
}

/** A folding box for fields that most people never need. */
export const AdvancedSettings = ({
  children,
  label = 'Advanced Settings',
  defaultOpen = false,
  hasFault,
}: AdvancedSettingsProps) => (
  <Fold
    icon={SlidersHorizontal}
    label={label}
    closedHint="(click to expand)"
    defaultOpen={defaultOpen}
    hasFault={hasFault}
    bodyClass="tm-fold-body"
  >
    {children}
  </Fold>
)
