import { StepForm } from '#ui/kit/form/StepForm.tsx'
import { EditorFields, type EditorPartProps } from './EditorFields.tsx'
import type { EditedKind } from './editorSuite.ts'
import { ReviewSection } from './ReviewSection.tsx'
import { SaveBar } from './SaveBar.tsx'

/** All sections one under the other. A single one needs no heading of its own. */
export const PageFrame = <T extends EditedKind>(props: EditorPartProps<T>) => (
  <StepForm step={0} onSubmit={props.editor.save}>
    {props.suite.sections.map(section => (
      <section key={section.title} aria-label={section.title} className="grid gap-4">
        {props.suite.sections.length > 1 && <h2 className="text-lg font-semibold">{section.title}</h2>}
        <EditorFields {...props} section={section} />
      </section>
    ))}
    <ReviewSection {...props} />
    <SaveBar editor={props.editor} />
  </StepForm>
)
