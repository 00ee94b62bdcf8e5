/*
 * Offers ways to begin a power: a button for each fitting preset and one for a blank start.
 * Nothing is offered until the record has a slot, because the slot picks the presets. The buttons
 * hand an update function and a message to `changeTogether`, so a start changes many fields as one
 * step.
 */
import { FilePlus2 } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { changeTogether } from '#ui/kit/form/offerUndo.ts'
import { applyIncarnateTemplate, startBlankIncarnatePower } from '#ui/records/incarnates/incarnateDraft.ts'
import type { IncarnatePower } from '#ui/records/incarnates/incarnatePower.ts'
import { INCARNATE_POWER_PRESETS } from '#ui/records/incarnates/incarnatePowerPresets.ts'

/** Returns the presets for a slot, or all presets if it has none of its own. */
function presetsFor(slotKey: string) {
  // The match is exact, including case.
  const own = INCARNATE_POWER_PRESETS.filter(({ power }) => power.slotKey === slotKey)
  // If no preset has the slot key "Omega", a power in that slot is offered the full set, so the
  // group of templates is not left bare.
  return own.length > 0 ? own : INCARNATE_POWER_PRESETS
}

/** Fills the form from a preset, or empties it. The user can undo both. */
export function PowerStartOptions({ record, onChange }: OwnRowProps<IncarnatePower>) {
  const { slotKey } = record
  if (!slotKey)
    return (
      <p className="tm-list-empty col-span-full">
        Choose a slot first to unlock recommended templates and automatic powerPath suggestions.
      </p>
    )

  // The preset buttons carry `type="button"`, as a plain button inside a form would submit it. The
  // blank start spreads its result over the current record: the fields that
  // `startBlankIncarnatePower` returns are replaced, and the others stay as they are.
  return (
    <fieldset className="tm-group">
      <legend>Create from Template</legend>
      <p>Start from a prefilled template for {slotKey}, or start blank for full manual setup.</p>
      <div className="incarnate-starts">
        {presetsFor(slotKey).map(preset => (
          <button
            key={preset.key}
            type="button"
            onClick={() =>
              changeTogether(onChange, now => applyIncarnateTemplate(now, preset), `Applied template: ${preset.label}`)
            }
          >
            <b>{preset.label}</b>
            <span>{preset.description}</span>
            <code>e.g. {preset.examplePowerPath}</code>
          </button>
        ))}
      </div>
      <Button
        size="small"
        className="mt-3 justify-self-start"
        onClick={() =>
          changeTogether(
            onChange,
            now => ({ ...now, ...startBlankIncarnatePower(now) }),
            `Started a blank ${slotKey} power draft.`,
          )
        }
      >
        <FilePlus2 aria-hidden />
        Start Blank for {slotKey}
      </Button>
    </fieldset>
  )
}
