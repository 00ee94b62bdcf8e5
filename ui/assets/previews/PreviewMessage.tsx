import type { ReactNode } from 'react'

/** Stands where a preview would: it is on its way, or there is none. */
export const PreviewMessage = ({ title, children }: { title: ReactNode; children?: ReactNode }) => (
  <div role="status" className="tm-preview-message">
    <p>{title}</p>
    {children}
  </div>
)
