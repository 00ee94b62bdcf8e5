/*
 * Puts the profile page together from a header and four tabs. The signed-in user and their
 * creations are read once here and handed down, so the tabs for overview, content and activity
 * work on the same records. The danger zone reads its content itself.
 */
import { useState } from 'react'
import { useAuth } from '#ui/data/session.tsx'
import { BackButton } from '#ui/kit/BackButton.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { useCreations } from '#ui/tools/creations/creations.ts'
import { ActivityHistory } from './ActivityHistory.tsx'
import { ContentSummary } from './ContentSummary.tsx'
import { DangerZone } from './DangerZone.tsx'
import { DashboardOverview } from './dashboard/DashboardOverview.tsx'
import { ProfileHeader } from './ProfileHeader.tsx'
import { ProfileSettingsPanel } from './settings/ProfileSettingsPanel.tsx'

/** Shows what the user has made and changed, and the settings of the user's profile. */
export function UserProfile() {
  const { user } = useAuth()
  const content = useCreations()
  // The open tab is held here and not inside Tabs, so that a button in the overview can switch to
  // "content". The value must match that of a trigger and its panel.
  const [tab, setTab] = useState('overview')
  // Without a user there is nothing to draw. This check has to stay below the hooks, because React
  // needs the same hooks to run in each render.
  if (!user) return null

  return (
    <PageContainer className="grid gap-4">
      <BackButton />
      <ProfileHeader user={user} />
      <Tabs value={tab} onValueChange={setTab}>
        <TabsList aria-label="Profile">
          <TabsTrigger value="overview">Overview</TabsTrigger>
          <TabsTrigger value="content">My Content</TabsTrigger>
          <TabsTrigger value="activity">Activity</TabsTrigger>
          <TabsTrigger value="settings">Settings</TabsTrigger>
        </TabsList>
        <TabsContent value="overview">
          <DashboardOverview user={user} content={content} onViewContent={() => setTab('content')} />
        </TabsContent>
        <TabsContent value="content">
          <ContentSummary content={content} />
        </TabsContent>
        <TabsContent value="activity">
          <ActivityHistory content={content} />
        </TabsContent>
        {/* Stays mounted, so that typed text is kept while the user looks at another tab. */}
        <TabsContent value="settings" forceMount hidden={tab !== 'settings'} className="grid gap-4">
          <ProfileSettingsPanel user={user} />
          <DangerZone />
        </TabsContent>
      </Tabs>
    </PageContainer>
  )
}
