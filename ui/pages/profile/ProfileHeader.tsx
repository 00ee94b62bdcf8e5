/*
 * Draws the top of the profile from a single user object, without any state of its own. Details
 * that are empty leave no trace, because Line renders nothing for them.
 */
import { Gamepad2, Globe, type LucideIcon, Mail, MapPin, UserRound } from 'lucide-react'
import { getCreatorDisplayName, getUserRoleLabel, type LocalUserProfile } from '#ui/data/localProfile.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import './profile.css'

/** Shows the user's banner, picture, name and other details. */
export function ProfileHeader({ user }: { user: LocalUserProfile }) {
  // The banner's box is kept even without an image, and a missing picture is replaced by a generic
  // icon. The images have an empty alt text, so screen readers skip them. Line breaks in the bio
  // are preserved.
  return (
    <header className="tm-panel tm-profile" data-variant="default">
      <div className="tm-profile-banner">{user.banner_image && <img src={user.banner_image} alt="" />}</div>
      <div className="tm-profile-picture">
        {user.profile_image ? <img src={user.profile_image} alt="" /> : <UserRound aria-hidden />}
      </div>
      <div className="grid min-w-0 gap-1">
        <h1 className="flex flex-wrap items-center gap-2 text-2xl font-semibold">
          {getCreatorDisplayName(user, 'Your Profile')}
          <StatusPill variant="info">{getUserRoleLabel(user.role)}</StatusPill>
        </h1>
        <p className="flex flex-wrap gap-x-5 gap-y-1 text-sm text-muted">
          <Line Icon={Mail} text={user.email} />
          <Line Icon={MapPin} text={user.location} />
          <Line Icon={Globe} text={user.website} />
        </p>
        {user.bio && <p className="whitespace-pre-line">{user.bio}</p>}
        <Line Icon={Gamepad2} text={user.favorite_games} />
      </div>
    </header>
  )
}

/**
 * For an empty text the expression yields that empty string, which React renders as nothing, so no
 * lone icon is left behind.
 */
const Line = ({ Icon, text }: { Icon: LucideIcon; text: string }) =>
  text && (
    <span className="inline-flex min-w-0 items-center gap-1.5 break-words">
      <Icon aria-hidden className="size-4 shrink-0 text-accent" /> {text}
    </span>
  )
