/*
 * Draws a box with a mode choice for every text field of the set and of its enhancements. The
 * boxes for the set come first, then one section per enhancement, and both are built by the same
 * helper from the field list of their type. Edits go from each box straight to the shared
 * operations, so the panel holds no state.
 */
import { SET_ITSELF } from '#ui/records/enhancements/editEnhancementSet.ts'
import { STRING_FIELDS, type StringEntity, type StringEntityType } from '#ui/records/enhancements/stringField.ts'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { PanelIntro } from './PanelIntro.tsx'
import { StringFieldBox } from './StringFieldBox.tsx'

/** Edits all texts of the set in one place, and shows where each comes from. */
export function StringsPanel({ editor: { content, operations } }: { editor: EnhancementSetEditorState }) {
  // The index tells the operations whose text changes: SET_ITSELF for the set, otherwise the
  // position in content.enhancements. It must belong to the entity passed with it, or a box would
  // show one text and change another.
  const boxes = (type: StringEntityType, entity: StringEntity, index: number, prefix = '') => (
    <div className="form-grid">
      {STRING_FIELDS[type].map(([field]) => (
        <StringFieldBox
          key={field}
          entity={entity}
          index={index}
          field={field}
          label={prefix + field}
          operations={operations}
          hasModes
        />
      ))}
    </div>
  )
  return (
    <section className="grid gap-5">
      <PanelIntro title="String Management">
        Manage inherited references, generated IDs, literal text, and .ms output.
      </PanelIntro>
      {boxes('boostSet', content.boostSet, SET_ITSELF, 'BoostSet.')}
      {content.enhancements.map((enhancement, index) => (
        <section key={index} className="grid gap-3 border-t border-line pt-4">
          <h3 className="font-medium wrap-anywhere">{enhancement.Name || `Enhancement ${index + 1}`}</h3>
          {boxes('enhancement', enhancement, index)}
        </section>
      ))}
    </section>
  )
}
