import { type ComponentType, Suspense } from 'react'
import { pagesConfig } from './pagesConfig.ts'

interface PageFrameProps {
  page: ComponentType
  currentPageName: string
}

export function PageFrame({ page: Page, currentPageName }: PageFrameProps) {
  const { Layout } = pagesConfig
  // The key gives each page its own state, even if two pages share a component.
  const shown = (
    <Suspense>
      <Page key={currentPageName} />
    </Suspense>
  )
  return Layout ? <Layout currentPageName={currentPageName}>{shown}</Layout> : shown
}
