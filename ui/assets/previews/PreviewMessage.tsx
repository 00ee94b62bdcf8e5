import type { ReactNode } from 'react'

/** Shown in place of a preview that is still loading or can't be shown. */
export const PreviewMessage = ({ title, children }: { title: ReactNode; children?: ReactNode }) => (
  <div role="status" className="tm-preview-message">
    <p>{title}</p>
    {children}
  </div>
)
