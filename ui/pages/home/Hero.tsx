/*
 * Draws the banner of the home page from the current theme and the creations it is given. `Hero`
 * counts the creations once and hands the total to `ProfileChip`, so the chip and the list of
 * stats show the same number. The theme supplies the picture, its position and the last stat.
 */
import { UserRound } from 'lucide-react'
import { Link } from 'react-router'
import { getCreatorDisplayName, getUserRoleLabel } from '#ui/data/localProfile.ts'
import { useAuth } from '#ui/data/session.tsx'
import { APP_DESCRIPTION, APP_NAME } from '#ui/kit/appIdentity.ts'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { counted } from '#ui/kit/counted.ts'
import { pagePath } from '#ui/kit/pages.ts'
import { countSuites } from '#ui/tools/creations/countSuites.ts'
import { countCreations, type Creations } from '#ui/tools/creations/creations.ts'
import { useTheme } from './useTheme.ts'

/** The top of the home page, with the theme's picture and the user's progress. */
export function Hero({ content }: { content: Creations }) {
  // The picture below has `theme.art` as its key, so another theme mounts a new element. With the
  // old element kept, the previous picture could stay visible until the next one has loaded.
  const theme = useTheme()
  const forged = countCreations(content)
  // One count for each suite. Counts of 3, 0 and 1 would read "2 / 3" in the stats.
  const suites = Object.values(countSuites(content))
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
            <strong>{forged}</strong> {forged === 1 ? 'item' : 'items'} forged
          </li>
          <li>
            <strong>
              {suites.filter(count => count > 0).length} / {suites.length}
            </strong>{' '}
            active suites
          </li>
          <li>{theme.label}</li>
        </ul>
      </div>
    </header>
  )
}

/**
 * The hidden text tells screen readers what the link does, as the picture has an empty `alt` and
 * the substitute icon is hidden from them.
 */
function ProfileChip({ forged }: { forged: number }) {
  // `user` can be missing. The icon then replaces the picture, and the two label functions are
  // called with the missing value.
  const { user } = useAuth()
  return (
    <Link to={pagePath('UserProfile')} className="tm-profile-chip">
      <span className="sr-only">Open your profile: </span>
      {user?.profile_image ? <img src={user.profile_image} alt="" /> : <UserRound aria-hidden />}
      <span>
        <strong>{getCreatorDisplayName(user)}</strong>
        <small>
          {getUserRoleLabel(user?.role)} · {counted(forged, 'item')} forged
        </small>
      </span>
    </Link>
  )
}
