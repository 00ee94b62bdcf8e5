import { StepForm } from '#ui/kit/form/StepForm.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { EditorFields, type EditorPartProps } from './EditorFields.tsx'
import type { EditedKind } from './editorSuite.ts'
import { ReviewSection } from './ReviewSection.tsx'
import { SaveBar } from './SaveBar.tsx'

/** Shows each section on a tab, with the review on the last one. */
export function TabsFrame<T extends EditedKind>(props: EditorPartProps<T>) {
  const { suite, editor } = props
  const { section, setSection } = editor
  return (
    <StepForm step={section} onSubmit={editor.save}>
      {/* Opening a tab moves the focus to its first field, so the arrow keys only move between tabs. */}
      <Tabs activationMode="manual" value={String(section)} onValueChange={value => setSection(Number(value))}>
        <TabsList>
          {[...suite.sections.map(({ title }) => title), 'Review & Export'].map((title, index) => (
            <TabsTrigger key={title} value={String(index)}>
              {title}
            </TabsTrigger>
          ))}
        </TabsList>
        {suite.sections.map((one, index) => (
          <TabsContent key={one.title} value={String(index)} className="tm-steps-body">
            <h2 className="sr-only">{one.title}</h2>
            <EditorFields {...props} section={one} />
          </TabsContent>
        ))}
        <TabsContent value={String(suite.sections.length)} className="tm-steps-body">
          <ReviewSection {...props} />
        </TabsContent>
      </Tabs>
      <SaveBar editor={editor} />
    </StepForm>
  )
}
