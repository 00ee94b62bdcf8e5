/*
 * Splits a fixed list of milestones at the current level and shows both parts with one list
 * component. Reached ones carry their own level as a badge, coming ones the distance to it.
 */
import { Flag } from 'lucide-react'
import { Panel } from '#ui/kit/Panel.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'

/**
 * Must stay in ascending order, since the next milestones are taken from the front of what is
 * left. Levels serve as React keys and so may not repeat.
 */
const GAMEPLAY_MILESTONES = [
  { level: 1, title: 'Start', description: 'Begin your journey' },
  { level: 6, title: 'First Power Slot', description: 'Unlock your first power slot' },
  { level: 8, title: 'Secondary Opens', description: 'Choose your secondary powerset' },
  { level: 12, title: 'Power Pool', description: 'Access to power pools' },
  { level: 24, title: 'Ancillary Powers', description: 'Unlock epic/ancillary powers' },
  { level: 50, title: 'Max Level', description: 'Reach maximum power' },
]

const MOST_COMING = 3

/** The next milestones after the current level. */
export function GameplayMilestonesCard({ currentLevel }: { currentLevel: number }) {
  // At level 1 this leaves 6, 8 and 12, and the later ones wait. At level 8 it leaves 12, 24 and
  // 50, with the badges +4, +16 and +42.
  const coming = GAMEPLAY_MILESTONES.filter(({ level }) => level > currentLevel).slice(0, MOST_COMING)
  // A milestone at exactly the current level counts as unlocked. At level 50 nothing is coming,
  // and the second section is left out with its heading.
  return (
    <Panel className="grid gap-3">
      <h2 className="text-lg font-semibold">Gameplay Milestones</h2>
      <Milestones
        heading="✓ Unlocked"
        milestones={GAMEPLAY_MILESTONES.filter(({ level }) => level <= currentLevel)}
        badgeOf={level => `Level ${level}`}
      />
      {coming.length > 0 && (
        <Milestones heading="Coming Up" milestones={coming} badgeOf={level => `+${level - currentLevel}`} isDim />
      )}
    </Panel>
  )
}

interface MilestonesProps {
  heading: string
  milestones: typeof GAMEPLAY_MILESTONES
  /**
   * Passed in as a function because the distance needs the current level, which the list itself
   * does not know.
   */
  badgeOf: (level: number) => string
  isDim?: boolean
}

const Milestones = ({ heading, milestones, badgeOf, isDim = false }: MilestonesProps) => (
  <section aria-label={heading} className="grid gap-2">
    <h3 className={isDim ? 'text-sm text-muted' : 'text-sm text-success'}>{heading}</h3>
    <ul className="grid gap-2">
      {milestones.map(({ level, title, description }) => (
        <li key={level} className="flex items-start gap-2">
          <Flag aria-hidden className={`mt-1 size-4 shrink-0 ${isDim ? 'text-muted' : 'text-success'}`} />
          <div className="mr-auto">
            <p className={isDim ? 'text-muted' : 'font-medium'}>{title}</p>
            <p className="text-sm text-muted">{description}</p>
          </div>
          <StatusPill>{badgeOf(level)}</StatusPill>
        </li>
      ))}
    </ul>
  </section>
)
