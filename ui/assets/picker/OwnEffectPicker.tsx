import { useMyRecords } from '#ui/data/useMyContent.ts'
import { animationFileStem, effectPathOf } from '#ui/defs/animations/animationFiles.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { nameOf } from '#ui/records/recordNames.ts'

/** Offers the effect files of the user's own animations; hand it to a form row as its `picker`. */
export function OwnEffectPicker({ onPick }: { onPick: (path: string) => void }) {
  const animations = useMyRecords('Animation').filter(({ fields }) => fields)
  if (animations.length === 0) return null
  return (
    <Select
      aria-label="Your animations"
      className="w-48"
      value=""
      placeholder="Your animations..."
      options={animations.map(animation => ({
        value: effectPathOf(animationFileStem(animation)),
        label: nameOf(animation),
      }))}
      onChange={onPick}
    />
  )
}
