/*
 * Shows the panels that edit a set on one side and the files it would export on the other. The
 * editor state comes from the caller and goes whole to the four panels, which make their changes
 * through it. The chosen tab is the one piece of state kept here. Validation and the export
 * preview are read from the same state, so the error notice stays in view whichever tab is open.
 */
import { useState } from 'react'
import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { sayIssue } from '../sayIssue.ts'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'
import { EnhancementList } from './EnhancementList.tsx'
import { MetadataPanel } from './MetadataPanel.tsx'
import { SetBonusEditor } from './SetBonusEditor.tsx'
import { StringsPanel } from './StringsPanel.tsx'

interface BoostSetEditorProps {
  /**
   * Owned by the caller. The panels share this one object, so a change made in one of them shows
   * in the others.
   */
  editor: EnhancementSetEditorState
  /** Why the set can't be stored under its name. */
  nameFault: string | undefined
  /**
   * Handed on to the metadata panel, which decides when to offer it.
   */
  onBrowse: () => void
}

/** The editor of a set, in four parts, with the set's files beside them. */
export function BoostSetEditor({ editor, nameFault, onBrowse }: BoostSetEditorProps) {
  // Has to equal the value of one of the triggers below, or no panel would show at first.
  const [part, setPart] = useState('metadata')
  const { validation, exportPreview } = editor
  // Undefined when there are no errors, which hides the notice. With several, the notice gives the
  // full count but spells out just this one, so the next appears once it is fixed.
  const [first] = validation.errors
  return (
    <div className="tm-beside-files">
      <Panel className="grid gap-4">
        {first && (
          <Notice tone="error" className="p-2 text-sm">
            <p>
              <b>{validation.errors.length} validation error(s) found. Resolve errors before export.</b>{' '}
              {sayIssue(editor.set, first)}
            </p>
          </Notice>
        )}
        <Tabs value={part} onValueChange={setPart}>
          <TabsList>
            <TabsTrigger value="metadata">Set Metadata</TabsTrigger>
            <TabsTrigger value="enhancements">Enhancements ({editor.set.enhancements.length})</TabsTrigger>
            <TabsTrigger value="strings">Strings</TabsTrigger>
            <TabsTrigger value="bonuses">Set Bonuses</TabsTrigger>
          </TabsList>
          <TabsContent value="metadata">
            <MetadataPanel editor={editor} nameFault={nameFault} onBrowse={onBrowse} />
          </TabsContent>
          <TabsContent value="enhancements">
            <EnhancementList editor={editor} />
          </TabsContent>
          <TabsContent value="strings">
            <StringsPanel editor={editor} />
          </TabsContent>
          <TabsContent value="bonuses">
            <SetBonusEditor editor={editor} />
          </TabsContent>
        </Tabs>
      </Panel>
      {exportPreview.list ? (
        <FilesPreview files={exportPreview.list.files} />
      ) : (
        <Notice tone="error" title="There are no files yet.">
          {exportPreview.error}
        </Notice>
      )}
    </div>
  )
}
