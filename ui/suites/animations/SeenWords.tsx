import { Clapperboard } from 'lucide-react'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { describeAnimation } from '#ui/records/animations/describeAnimation.ts'

/** Describes in words what players will see, as far as that is known without the game. */
export function SeenWords({ record: { fields } }: { record: AnimationRecord }) {
  const sentences = fields ? describeAnimation(fields) : []
  return (
    <p className="flex gap-2">
      <Clapperboard aria-hidden className="mt-1 size-4 shrink-0 text-accent" />
      {sentences.length > 0 ? sentences.join(' ') : 'Nothing to see yet: load a template, or add flags and effects.'}
    </p>
  )
}
