import { UserRound } from 'lucide-react'
import { Link } from 'react-router'
import { getCreatorDisplayName, getUserRoleLabel } from '#ui/data/localProfile.ts'
import { useAuth } from '#ui/data/session.tsx'
import { APP_DESCRIPTION, APP_NAME } from '#ui/kit/appIdentity.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { ALL_SUITES, countActiveSuites, countForged } from './contentCounts.ts'
import type { MyContent } from '#ui/data/useMyContent.ts'
import { useTheme } from './useTheme.ts'

/** What the program is for, under the theme's city, and how far the user has come. */
export function Hero({ content }: { content: MyContent }) {
  const theme = useTheme()
  const forged = countForged(content)
  return (
    <header className="tm-hero tm-night">
      <img key={theme.art} src={theme.art} alt="" style={{ objectPosition: theme.heroPosition }} />
      <div className="tm-hero-frame">
        <div className="tm-hero-words">
          <p className="tm-eyebrow">Build heroes. Shape worlds. Power your city.</p>
          <h1>{APP_NAME}</h1>
          <p className="tm-hero-text">{APP_DESCRIPTION}</p>
          <div className="tm-row">
            <ButtonLink to={pagePath('CreationSuiteHub')} variant="primary" size="large">
              Forge new content
            </ButtonLink>
            <ButtonLink to={pagePath('UserProfile')} size="large">
              Your Profile
            </ButtonLink>
            <ButtonLink to={pagePath('Settings')} size="large">
              Settings
            </ButtonLink>
          </div>
        </div>
        <ProfileChip forged={forged} />
        <ul aria-label="Your progress at a glance" className="tm-hero-stats">
          <li>
            <strong>{forged}</strong> items forged
          </li>
          <li>
            <strong>
              {countActiveSuites(content)} / {ALL_SUITES}
            </strong>{' '}
            active suites
          </li>
          <li>{theme.label}</li>
        </ul>
      </div>
    </header>
  )
}

function ProfileChip({ forged }: { forged: number }) {
  const { user } = useAuth()
  return (
    <Link to={pagePath('UserProfile')} aria-label="Open your profile" className="tm-profile-chip">
      {user?.profile_image ? <img src={user.profile_image} alt="" /> : <UserRound aria-hidden />}
      <span>
        <strong>{getCreatorDisplayName(user)}</strong>
        <small>
          {getUserRoleLabel(user?.role)} · {forged} items forged
        </small>
      </span>
    </Link>
  )
}
