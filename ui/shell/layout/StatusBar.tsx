/*
 * Draws the footer: buttons that open outside pages, followed by plain text cells. Each click
 * passes an address to openExternalLink together with a source name that tells the buttons apart.
 */
import { Heart, type LucideIcon, MessagesSquare } from 'lucide-react'
import { COMMUNITY_INVITE_LINK, DONATION_PAGE_LINK } from '#bridge/links.ts'
import { APP_OWNER_NOTICE, APP_RELEASE_LABEL, APP_VERSION } from '#ui/kit/appIdentity.ts'
import { Button } from '#ui/kit/Button.tsx'
import { openExternalLink } from '#ui/kit/externalLinks.ts'

/**
 * The label does three jobs: it is the button's text, its React key and the base of its source
 * name. So labels must be unique, and rewording one changes the source name too.
 */
const QUICK_LINKS: readonly { label: string; icon: LucideIcon; address: string }[] = [
  { label: 'Join Discord', icon: MessagesSquare, address: COMMUNITY_INVITE_LINK },
]

/**
 * Lower-cases the label and turns each run of white space into one hyphen, so 'Join Discord' gives
 * 'layout-quicklink-join-discord'.
 */
const sourceOf = (label: string) => `layout-quicklink-${label.toLowerCase().replace(/\s+/g, '-')}`

export const StatusBar = ({ scene }: { scene: string }) => (
  <footer className="tm-status-bar">
    <div className="tm-status-links">
      {QUICK_LINKS.map(({ label, icon: Icon, address }) => (
        <Button
          key={label}
          variant="quiet"
          size="small"
          onClick={() => void openExternalLink(address, sourceOf(label))}
        >
          <Icon aria-hidden /> {label}
        </Button>
      ))}
      <Button
        variant="quiet"
        size="small"
        onClick={() => void openExternalLink(DONATION_PAGE_LINK, 'layout-contribute-here')}
      >
        <Heart aria-hidden className="text-accent" /> Contribute Here
      </Button>
    </div>
    <span className="tm-status-cell">
      <span className="tm-light" /> Ready — everything stays on this device
    </span>
    <span className="tm-status-cell">{scene}</span>
    <span className="tm-status-cell">
      {APP_RELEASE_LABEL} {APP_VERSION}
    </span>
    <span className="tm-status-cell" title={APP_OWNER_NOTICE}>
      {APP_OWNER_NOTICE}
    </span>
  </footer>
)
