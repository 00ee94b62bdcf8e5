import { StatusPill, type StatusTone } from '#ui/kit/StatusPill.tsx'

export interface Badge {
  text: string
  variant?: StatusTone
  hue?: number
}

/** Hues of badges. Each has the same meaning on every panel. */
export const VIOLET = 300
export const INDIGO = 275
export const EMERALD = 160

/** Shows the given badges. Those that are false or null are left out. */
export const Badges = ({ of: badges }: { of: readonly (Badge | false | null | undefined)[] }) =>
  badges.map(badge => {
    if (!badge) return null
    const { text, ...look } = badge
    return (
      <StatusPill key={text} {...look}>
        {text}
      </StatusPill>
    )
  })
