/*
 * Shows the start page: the brand header, and below it a notice that the creation suites are not
 * in this build yet.
 */
import { BrandHeader } from '#ui/kit/BrandHeader.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'

export const Home = () => (
  <PageContainer className="grid gap-6">
    <BrandHeader size="hero" logoFrameStyle={{ width: '11rem' }} />
    <EmptyState
      title="The workshop is being set up"
      description="The creation suites are not part of this build yet. What is here is yours to arrange: choose a theme, and light or dark surfaces, at the top right."
    />
  </PageContainer>
)
