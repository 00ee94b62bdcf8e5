import { CopyButton } from '#ui/kit/CopyButton.tsx'
import type { OwnRowProps } from '#ui/kit/form/fieldRows.ts'
import type { ArchetypeRecord } from '#ui/records/archetypes/archetype.ts'
import type { EditorSuite } from '#ui/tools/editor/editorSuite.ts'
import { baseOf } from '../builder/chooseBase.ts'
import { StatsStep } from '../builder/StatsStep.tsx'
import { ARCHETYPE_EDITOR } from '../editor.tsx'
import { ArchetypeTablesView } from './ArchetypeTablesView.tsx'
import { previewDef } from './archetypeWorkspace.ts'
import { headerFields } from './headerFields.ts'

function TablesTab({ record }: OwnRowProps<ArchetypeRecord>) {
  const base = baseOf(record)
  return base && <ArchetypeTablesView base={base} />
}

function PreviewTab({ record }: OwnRowProps<ArchetypeRecord>) {
  const base = baseOf(record)
  const text = base ? previewDef(record, base) : ''
  return (
    <div className="col-span-full grid gap-2">
      <CopyButton text={text} className="justify-self-end" />
      <pre
        tabIndex={0}
        aria-label="Class definition"
        className="max-h-[70vh] overflow-auto rounded-lg border border-line bg-sunken p-4 text-xs [tab-size:2]"
      >
        {text}
      </pre>
    </div>
  )
}

/** An editor for archetypes whose tabs follow the parts of the class file. The builder can edit what is saved here. */
const workspaceSuite = (isNameLocked: boolean): EditorSuite<'Archetype'> => ({
  ...ARCHETYPE_EDITOR,
  frame: 'tabs',
  sections: [
    { title: 'Header', rows: headerFields(isNameLocked) },
    { title: 'Stats', rows: [{ component: StatsStep, edits: ['statOverrides'] }] },
    { title: 'Attribute Tables', rows: [{ component: TablesTab }] },
    { title: 'Preview DEF', rows: [{ component: PreviewTab }] },
  ],
})

export const LOCKED_NAME = workspaceSuite(true)

/** The editor in which the name can be changed, because another class has it or no file can have it. */
export const FREE_NAME = workspaceSuite(false)
