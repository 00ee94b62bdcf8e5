import { CircleAlert, CircleCheck, Info, TriangleAlert } from 'lucide-react'
import { Toaster as Sonner } from 'sonner'

const ICONS = {
  success: <CircleCheck size={18} />,
  error: <CircleAlert size={18} />,
  warning: <TriangleAlert size={18} />,
  info: <Info size={18} />,
}

/** The place where toasts appear on every page. Show one with `toast` of the package sonner. */
export const Toaster = () => (
  <Sonner className="tm-toaster" position="bottom-right" offset={{ bottom: 48, right: 16 }} icons={ICONS} closeButton />
)
