import { StepForm } from '#ui/kit/form/StepForm.tsx'
import { EditorFields, type EditorPartProps } from './EditorFields.tsx'
import type { EditedKind } from './editorSuite.ts'
import { ReviewSection } from './ReviewSection.tsx'
import { SaveBar } from './SaveBar.tsx'

/** All sections one under the other. The heading of a single one is for screen readers alone. */
export const PageFrame = <T extends EditedKind>(props: EditorPartProps<T>) => (
  <StepForm step={0} onSubmit={props.editor.save}>
    {props.suite.sections.map(section => (
      <section key={section.title} aria-label={section.title} className="grid gap-4">
        <h2 className={props.suite.sections.length > 1 ? 'text-lg font-semibold' : 'sr-only'}>{section.title}</h2>
        <EditorFields {...props} section={section} />
      </section>
    ))}
    <ReviewSection {...props} />
    <SaveBar editor={props.editor} />
  </StepForm>
)
