import { Link } from 'react-router'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'

/** Stands at each button that hands exported files to City Hall: as they are, they could replace the game's lists. */
export const OnlyYoursNotice = () => (
  <Notice tone="warning">
    <p>
      These files hold only what is yours. Make sure that City Hall merges them into the game's files, or use{' '}
      <Link to={pagePath('LauncherDeploy')}>Deploy Content</Link>, which does.
    </p>
  </Notice>
)
