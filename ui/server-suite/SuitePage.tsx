/*
 * Gives a server suite page its back link, header and grid of panels, and watches processes for as
 * long as the page is mounted. Pages that name no back target lead to the suite hub.
 */
import { type ReactNode, useEffect } from 'react'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { watchProcesses } from './processes/processStore.ts'

interface SuitePageProps {
  title: string
  subtitle: string
  /** Buttons and status labels under the title. */
  actions?: ReactNode
  size?: 'default' | 'wide'
  back?: { to: string; label: string }
  children: ReactNode
}

const TO_HUB = { to: pagePath('LauncherSuiteHub'), label: 'Back to Server Suite' }

export function SuitePage({ title, subtitle, actions, size, back = TO_HUB, children }: SuitePageProps) {
  // The empty list starts the watch once per mount. React calls a function that watchProcesses
  // returns when the page goes away.
  useEffect(watchProcesses, [])
  return (
    <PageContainer size={size}>
      <BackLink to={back.to}>{back.label}</BackLink>
      <PageHeader title={title} subtitle={subtitle}>
        {actions}
      </PageHeader>
      <div className="grid gap-5">{children}</div>
    </PageContainer>
  )
}
