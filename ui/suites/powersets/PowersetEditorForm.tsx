import { Save } from 'lucide-react'
import { useState } from 'react'
import { generatePowersetFiles } from '#ui/export/checks/powersets/powersetFiles.ts'
import { PowersetExportPanel } from '#ui/export/powersets/PowersetExportPanel.tsx'
import { Button } from '#ui/kit/Button.tsx'
import { useUnsavedWarning } from '#ui/kit/dialogs/unsavedWarning.ts'
import { FilesPreview } from '#ui/kit/FilesPreview.tsx'
import { useCreationMode } from '#ui/kit/form/creationMode.ts'
import { CreationModeToggle } from '#ui/kit/form/CreationModeToggle.tsx'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import type { Powerset } from '#ui/records/powersets/powerset.ts'
import { POWER_LIST } from './powerFields.ts'
import { SETTLED_SET_FIELDS } from './setFields.ts'
import { checkWorkspace } from './workspaceChecks.ts'

interface PowersetEditorFormProps {
  initialPowerset: Powerset
  /** Keeps a copy beside the stored powersets, and answers whether there was room. */
  onSaveDraft: (powerset: Powerset) => boolean
  /** Goes on with the set where it can be stored. */
  onKeep: (powerset: Powerset) => void
}

/** Edits a set that is stored nowhere: its fields, its powers, the text that they make, and the way out. */
export function PowersetEditorForm({ initialPowerset, onSaveDraft, onKeep }: PowersetEditorFormProps) {
  const { isExpert, toggleMode } = useCreationMode()
  const [powerset, setPowerset] = useState(initialPowerset)
  const [kept, setKept] = useState(initialPowerset)
  useUnsavedWarning(powerset !== kept)
  const issues = checkWorkspace(powerset)
  const { files } = generatePowersetFiles(powerset)
  const form = { record: powerset, onChange: setPowerset, isExpert, issues, entityType: 'Powerset' }

  return (
    <Tabs defaultValue="editor" className="grid gap-4">
      <div className="tm-row">
        <TabsList>
          <TabsTrigger value="editor">Editor</TabsTrigger>
          <TabsTrigger value="preview">Preview DEF</TabsTrigger>
          <TabsTrigger value="export">Export</TabsTrigger>
        </TabsList>
        <div className="tm-row ml-auto">
          <CreationModeToggle isExpert={isExpert} onToggle={toggleMode} />
          <Button onClick={() => onSaveDraft(powerset) && setKept(powerset)}>
            <Save aria-hidden />
            Save Draft
          </Button>
          <Button variant="primary" onClick={() => onKeep(powerset)}>
            Keep as Powerset
          </Button>
        </div>
      </div>
      {issues.length > 0 && (
        <Notice tone="error">
          {`Please fix ${issues.length} validation issue${issues.length === 1 ? '' : 's'} before exporting.`}
        </Notice>
      )}
      <TabsContent value="editor" className="tm-set-editor">
        <Panel className="grid gap-4">
          <h2 className="text-lg font-semibold">Powerset Fields</h2>
          <RecordForm rows={SETTLED_SET_FIELDS} {...form} />
        </Panel>
        <Panel>
          <RecordForm rows={POWER_LIST} {...form} />
        </Panel>
      </TabsContent>
      <TabsContent value="preview" className="tm-file-pair">
        {files.slice(0, 2).map(file => (
          <FilesPreview key={file.filename} files={[file]} />
        ))}
      </TabsContent>
      <TabsContent value="export">
        <PowersetExportPanel powerset={powerset} />
      </TabsContent>
    </Tabs>
  )
}
