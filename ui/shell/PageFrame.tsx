import { type ComponentType, Suspense } from 'react'
import { pagesConfig } from './pagesConfig.ts'

interface PageFrameProps {
  page: ComponentType
  currentPageName: string
}

export function PageFrame({ page: Page, currentPageName }: PageFrameProps) {
  const { Layout } = pagesConfig
  // Two names may share one component; each is a page of its own, with its own state.
  const shown = (
    <Suspense>
      <Page key={currentPageName} />
    </Suspense>
  )
  return Layout ? <Layout currentPageName={currentPageName}>{shown}</Layout> : shown
}
