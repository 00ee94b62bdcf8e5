import { LoadingState } from './LoadingState.tsx'
import { PageContainer } from './PageContainer.tsx'

/** Stands where a whole page will, with the same space around it. */
export const LoadingPage = ({ label }: { label: string }) => (
  <PageContainer size="wide">
    <LoadingState label={label} />
  </PageContainer>
)
