import { LoadingState } from './LoadingState.tsx'
import { PageContainer } from './PageContainer.tsx'

/** Shown while a whole page loads, with the same space around it. */
export const LoadingPage = ({ label }: { label: string }) => (
  <PageContainer size="wide">
    <LoadingState label={label} />
  </PageContainer>
)
