import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { APP_DESCRIPTION, APP_NAME } from '#ui/kit/appIdentity.ts'

export const Home = () => (
  <PageContainer>
    <PageHeader title={APP_NAME} subtitle={APP_DESCRIPTION} />
    <EmptyState
      title="The workshop is being set up"
      description="The creation suites are not part of this build yet. What is here is yours to arrange: choose a theme, and light or dark surfaces, at the top right."
    />
  </PageContainer>
)
