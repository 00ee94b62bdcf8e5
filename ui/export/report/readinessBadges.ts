/*
 * Gives each readiness key a tone and an icon for its badge. Keys share five style objects, so
 * changing one style changes all the badges that use it.
 */
import { CircleCheck, CircleX, Info, type LucideIcon, TriangleAlert } from 'lucide-react'
import type { StatusTone } from '#ui/kit/StatusPill.tsx'

interface BadgeStyle {
  tone: StatusTone
  icon: LucideIcon
}

const GREEN: BadgeStyle = { tone: 'success', icon: CircleCheck }
const AMBER: BadgeStyle = { tone: 'warning', icon: TriangleAlert }
const BLUE: BadgeStyle = { tone: 'info', icon: Info }
const RED: BadgeStyle = { tone: 'error', icon: CircleX }
const GREY: BadgeStyle = { tone: 'default', icon: Info }

/**
 * Keys must match exactly: `Ready` is not found, and `badgeStyleOf` then returns the blue style.
 */
export const READINESS_BADGE_STYLES: ReadonlyMap<string, BadgeStyle> = new Map([
  ['bin-ready', GREEN],
  ['fragment-requires-merge', AMBER],
  ['manual-only', BLUE],
  ['unsupported', RED],
  ['not-implemented', RED],
  ['blocked-by-validation', RED],
  ['unknown-unverified', GREY],
  ['ready', GREEN],
  ['partial', AMBER],
  ['not-ready', RED],
  ['needs-review', BLUE],
])

/** An unknown readiness looks like one that needs a review. */
export const badgeStyleOf = (readiness: string): BadgeStyle => READINESS_BADGE_STYLES.get(readiness) ?? BLUE
