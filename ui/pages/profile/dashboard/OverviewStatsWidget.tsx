/*
 * Shows a fixed set of counters for the user's content. Each entry in the table names a list, and
 * the widget prints that list's length beside its label and icon. Nothing is stored or fetched
 * here.
 */
import { Film, InfinityIcon, Layers, type LucideIcon, Orbit, Sparkles, Timer, UserRound, Users } from 'lucide-react'
import type { MyContent } from '#ui/data/useMyContent.ts'

interface Counter {
  /**
   * Must be a key of the content, since the count is read with it. It is also the React key, so a
   * list may appear only once.
   */
  list: keyof MyContent
  label: string
  Icon: LucideIcon
  /**
   * Handed to the stylesheet as --own-hue to colour the icon.
   */
  hue: number
}

/**
 * The order here is the order on screen. The grid has two columns, so the eight entries fill four
 * rows, with Powersets and Archetypes in the first. Empty lists show 0.
 */
const OVERVIEW_STAT_LABELS: readonly Counter[] = [
  { list: 'powersets', label: 'Powersets', Icon: Layers, hue: 150 },
  { list: 'archetypes', label: 'Archetypes', Icon: UserRound, hue: 305 },
  { list: 'inherentPowers', label: 'Inherent', Icon: InfinityIcon, hue: 100 },
  { list: 'temporaryPowers', label: 'Temporary', Icon: Timer, hue: 350 },
  { list: 'incarnatePowers', label: 'Incarnate Powers', Icon: Sparkles, hue: 75 },
  { list: 'incarnateSlots', label: 'Incarnate Slots', Icon: Orbit, hue: 205 },
  { list: 'npcs', label: 'NPCs', Icon: Users, hue: 50 },
  { list: 'animations', label: 'Animations', Icon: Film, hue: 255 },
]

/** Shows how many records of each kind the user has. */
export const OverviewStatsWidget = ({ content }: { content: MyContent }) => (
  <dl className="grid grid-cols-2 gap-2">
    {OVERVIEW_STAT_LABELS.map(({ list, label, Icon, hue }) => (
      <div key={list} className="flex items-center gap-2 rounded-lg bg-sunken px-2.5 py-1.5">
        <Icon aria-hidden className="tm-hue size-4 shrink-0 text-(--tone)" style={{ '--own-hue': hue }} />
        <dt className="min-w-0 flex-1 text-sm">{label}</dt>
        <dd className="font-semibold">{content[list].length}</dd>
      </div>
    ))}
  </dl>
)
