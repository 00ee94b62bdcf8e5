import { Link } from 'react-router'
import { pagePath } from './pages.ts'

/** The query with which the setup page shows its panel for the definitions of the user's server. */
export const OWN_DEFINITIONS = 'definitions'

/** Leads from made-up definitions to the button that replaces them. */
export const OwnDefinitionsLink = () => (
  <Link to={pagePath(`LauncherSetup?${OWN_DEFINITIONS}`)}>Use your server's definitions</Link>
)
