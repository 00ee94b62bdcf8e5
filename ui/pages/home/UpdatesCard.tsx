/*
 * Draws a card that steps through the highlights of one release, by a timer or by the buttons in
 * its footer. `useRotation` owns the position and returns it with a function to move it and the
 * pointer handlers, which `UpdatesCard` spreads on its outer element. The position selects both
 * the text and the icon, while the badge depends on the release's status.
 */
import {
  ChevronLeft,
  ChevronRight,
  FolderOutput,
  History,
  type LucideIcon,
  Megaphone,
  Save,
  Search,
  Sparkles,
  Wrench,
  Zap,
} from 'lucide-react'
import { useEffect, useState } from 'react'
import { classes } from '#ui/kit/classes.ts'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'
import { CHANGELOG_RELEASES } from '#ui/pages/changelog/changelog.ts'
import { openChangelog } from '#ui/pages/changelog/openChangelog.ts'

const UPDATE_HIGHLIGHT_INTERVAL_MS = 5000

/** The highlights get these icons in turn. */
const UPDATE_HIGHLIGHT_ICONS: readonly LucideIcon[] = [Zap, FolderOutput, History, Save, Search, Sparkles, Wrench]

const NEW_RELEASE = { label: 'New', tone: 'active' } as const
/**
 * The key type includes `undefined` so that a release without a status can be looked up directly.
 * It finds nothing and gets `NEW_RELEASE`, as does a status that isn't listed.
 */
const RELEASE_STATUS_BADGES = new Map<string | undefined, { label: string; tone: StatusTone }>([
  ['rc', { label: 'RC', tone: 'success' }],
  ['beta', { label: 'Beta', tone: 'info' }],
  ['release', NEW_RELEASE],
])

interface UpdatesCardProps {
  className?: string
  compact?: boolean
}

/** Shows the highlights of the newest release one after the other. A click opens the changelog. */
export function UpdatesCard({ className, compact = false }: UpdatesCardProps) {
  // Takes the first entry, so the changelog has to list its newest release first.
  const [release] = CHANGELOG_RELEASES
  const highlights = release?.highlights ?? []
  // Stands before the early return, as a hook must, and so also runs with a count of 0.
  const { index, goTo, hover } = useRotation(highlights.length)
  if (!release || highlights.length === 0) return null

  // Starts over after the seventh icon: the eighth highlight has index 7, and 7 % 7 = 0 gives
  // `Zap` again.
  const Icon = UPDATE_HIGHLIGHT_ICONS[index % UPDATE_HIGHLIGHT_ICONS.length] ?? Zap
  const badge = RELEASE_STATUS_BADGES.get(release.status) ?? NEW_RELEASE
  // The dots use the highlight's text as their key, so the texts within a release must differ.
  return (
    <div className={classes('tm-updates', className)} data-compact={compact || undefined} {...hover}>
      <Panel variant="subtle" padding={compact ? 'sm' : 'default'}>
        {/* Lies behind the card's content, because a button can't contain the other buttons. */}
        <button
          type="button"
          className="tm-updates-open"
          title="Open Version & Changelog"
          aria-label="Open Version & Changelog"
          onClick={openChangelog}
        />
        <header>
          <Megaphone aria-hidden /> Updates & New Features <StatusPill>{release.version}</StatusPill>
        </header>
        <div className="tm-updates-slide">
          <Icon aria-hidden />
          <div aria-live="polite">
            <p className="font-semibold">
              {release.label} <StatusPill variant={badge.tone}>{badge.label}</StatusPill>
            </p>
            <p className="tm-updates-text">{highlights[index]}</p>
          </div>
        </div>
        <footer>
          {highlights.map((highlight, place) => (
            <button
              key={highlight}
              type="button"
              className="tm-updates-dot"
              aria-label={`Show update ${place + 1}`}
              aria-current={place === index}
              onClick={() => goTo(place)}
            />
          ))}
          <span className="tm-updates-hint">View full changelog →</span>
          <IconButton label="Previous update" size="small" onClick={() => goTo(index - 1)}>
            <ChevronLeft aria-hidden />
          </IconButton>
          <IconButton label="Next update" size="small" onClick={() => goTo(index + 1)}>
            <ChevronRight aria-hidden />
          </IconButton>
        </footer>
      </Panel>
    </div>
  )
}

/** Shows the next highlight every few seconds, but not while the pointer is on the card. */
function useRotation(count: number) {
  const [index, setIndex] = useState(0)
  const [isHovered, setHovered] = useState(false)

  // Leaving the card starts a new interval, so the full 5 seconds pass before the next change.
  useEffect(() => {
    // A single highlight has nothing to rotate to, and with none `% count` would give `NaN`.
    if (isHovered || count < 2) return
    // Works from the latest index that React passes in. The effect therefore doesn't depend on
    // `index`, and the timer isn't restarted at each step.
    const timer = setInterval(() => setIndex(now => (now + 1) % count), UPDATE_HIGHLIGHT_INTERVAL_MS)
    return () => clearInterval(timer)
  }, [isHovered, count])

  return {
    index,
    // Adding `count` keeps a step back from the first highlight in range: with 5 highlights, (-1 +
    // 5) % 5 = 4, whereas -1 % 5 is -1 in JavaScript.
    goTo: (target: number) => setIndex((target + count) % count),
    hover: { onPointerEnter: () => setHovered(true), onPointerLeave: () => setHovered(false) },
  }
}
