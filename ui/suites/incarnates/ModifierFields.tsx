/*
 * Edits one modifier block through up to three views of the same record. The usual rows work on a
 * completed set of fields, the whole map on the block itself, and the preserved map on its
 * `extras`. Changes from all three end in the one `onChange` of the block, as functions of its
 * newest value, so an edit in one view builds on those made in another.
 */
import { useCallback } from 'react'
import { useDeveloperMode } from '#ui/kit/developerMode.tsx'
import { AdvancedSettings } from '#ui/kit/form/AdvancedSettings.tsx'
import type { ChangeRecord, OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import { issuesWithin } from '#ui/kit/form/issuesWithin.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { changeAttribMod, completeAttribMod } from '#ui/records/incarnates/changeAttribMod.ts'
import type { IncarnateFields } from '#ui/records/incarnates/incarnateFields.ts'
import type { IncarnateAttribMod } from '#ui/records/incarnates/incarnatePower.ts'
import { fieldMap } from './fieldMap.tsx'
import { MODIFIER_ROWS } from './modifierRows.ts'

/**
 * Both maps are made at module level, so their component identity stays fixed. Made during a
 * render, they would be remounted on each redraw and the inputs would lose focus.
 */
const WholeMap = fieldMap('fields', 'AttribMod Field Map')
const PreservedMap = fieldMap('unknownFields', 'Advanced / Preserved Custom Fields', 'UnknownKey', 'UnknownValue')

/** Edits a modifier block: the usual fields with help, and on request all others. */
export function ModifierFields(props: OwnRowProps<IncarnateAttribMod>) {
  // The props are also kept whole, because the two maps take them by spreading.
  const { record, onChange, isExpert, issues } = props
  const { isDeveloperMode } = useDeveloperMode()
  // The rows show `completeAttribMod(record)`, not the raw block, so their updates go through
  // `changeAttribMod` to be carried back into the block.
  const changeShown = useCallback<ChangeRecord<IncarnateFields>>(
    update => onChange(now => changeAttribMod(now, update)),
    [onChange],
  )
  // Replaces `extras` alone and copies the rest of the block, since the preserved map knows
  // nothing beyond `extras`.
  const changeExtras = useCallback<ChangeRecord<IncarnateAttribMod['extras']>>(
    update => onChange(now => ({ ...now, extras: update(now.extras) })),
    [onChange],
  )
  // Either mode opens the advanced part with the whole map; the preserved map needs both expert
  // and developer mode.
  return (
    <div className="col-span-full grid gap-4">
      <RecordForm
        rows={MODIFIER_ROWS}
        record={completeAttribMod(record)}
        onChange={changeShown}
        isExpert={isExpert}
        issues={issuesWithin(issues, 'fields.')}
        entityType="IncarnatePower"
      />
      {(isExpert || isDeveloperMode) && (
        <AdvancedSettings label="Advanced AttribMod Fields">
          <WholeMap {...props} />
          {isExpert && isDeveloperMode && (
            <>
              <p className="text-muted">
                Preserves unusual or unmodeled imported fields so edits and exports do not drop custom behavior. Most
                creators do not need to change this manually.
              </p>
              <PreservedMap {...props} record={record.extras} onChange={changeExtras} issues={[]} />
            </>
          )}
        </AdvancedSettings>
      )}
    </div>
  )
}
