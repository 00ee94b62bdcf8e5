/*
 * Shows the releases in a dialog, one card each, above a footer with the current version and a
 * button for the community link. The list is worked out once, when the changelog module loads, so
 * opening the dialog computes nothing. Whether it is open is up to the caller. A card holds either
 * titled sections or a plain list of changes, and both are drawn by the same list of notes.
 */
import { Check, MessagesSquare } from 'lucide-react'
import { COMMUNITY_INVITE_LINK } from '#bridge/links.ts'
import { APP_NAME, APP_OWNER_NOTICE, APP_RELEASE_LABEL, APP_VERSION } from '#ui/kit/appIdentity.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { openExternalLink } from '#ui/kit/externalLinks.ts'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { type ChangelogEntry, VISIBLE_CHANGELOG } from './changelog.ts'
import './changelog.css'

interface ChangelogDialogProps {
  open: boolean
  /**
   * Called from here only with false, when the dialog closes.
   */
  onOpenChange: (open: boolean) => void
}

/**
 * The version is the key of a card, so no two entries may share one.
 */
export const ChangelogDialog = ({ open, onOpenChange }: ChangelogDialogProps) => (
  <Dialog
    open={open}
    onClose={() => onOpenChange(false)}
    title="Version & Changelog"
    description={`See what's new in each release of ${APP_NAME}`}
    size="wide"
    className="max-h-[80vh] overflow-hidden"
  >
    {/* Takes the focus when the dialog opens, so that the arrow keys scroll the list. */}
    <div role="region" aria-label="Releases" tabIndex={0} className="tm-releases">
      {VISIBLE_CHANGELOG.map(entry => (
        <ReleaseCard key={entry.version} entry={entry} />
      ))}
    </div>
    <footer className="flex items-center gap-4 border-t border-line pt-4">
      <div className="min-w-0 grow">
        <p className="font-medium">
          Current Version: {APP_VERSION} ({APP_RELEASE_LABEL})
        </p>
        <p className="text-sm text-muted">{APP_OWNER_NOTICE}</p>
      </div>
      <Button onClick={() => void openExternalLink(COMMUNITY_INVITE_LINK, 'changelog-support-link')}>
        <MessagesSquare aria-hidden /> Community
      </Button>
    </footer>
  </Dialog>
)

/**
 * A status that is not listed, such as 'release', gets the tone 'success'. The lookup minds the
 * case, so the keys must be written as the entries have them.
 */
const TONES = new Map<string, StatusTone>([
  ['alpha', 'warning'],
  ['beta', 'info'],
])

/**
 * An entry without a `versionLabel` is headed by its number, such as 'Version 1'. Section titles
 * are keys and must differ within a release.
 */
const ReleaseCard = ({ entry }: { entry: ChangelogEntry }) => (
  <article className="rounded-xl border border-line bg-surface p-5">
    <header className="flex items-start justify-between gap-4">
      <div>
        {entry.label && <p className="text-sm font-medium text-accent">{entry.label}</p>}
        <h3 className="text-lg font-semibold">{entry.versionLabel ?? `Version ${entry.version}`}</h3>
        <p className="text-sm text-muted">{entry.date}</p>
      </div>
      <StatusPill variant={TONES.get(entry.status) ?? 'success'}>{entry.status.toUpperCase()}</StatusPill>
    </header>
    {entry.sections?.map(({ title, items }) => (
      <section key={title} className="mt-4">
        <h4 className="text-xs font-semibold tracking-wider text-muted uppercase">{title}</h4>
        <Notes notes={items} />
      </section>
    ))}
    {entry.changes && <Notes notes={entry.changes} />}
  </article>
)

/**
 * The text of a note is its key, so the same note must not stand twice in one list.
 */
const Notes = ({ notes }: { notes: readonly string[] }) => (
  <ul className="mt-2 grid gap-2">
    {notes.map(note => (
      <li key={note} className="flex gap-2">
        <Check aria-hidden className="mt-0.5 size-4 shrink-0 text-success" /> {note}
      </li>
    ))}
  </ul>
)
