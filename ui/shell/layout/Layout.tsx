import type { ReactNode } from 'react'

export function Layout({ currentPageName, children }: { currentPageName: string; children: ReactNode }) {
  return <div data-page={currentPageName}>{children}</div>
}
