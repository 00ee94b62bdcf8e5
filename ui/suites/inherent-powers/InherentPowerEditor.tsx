/*
 * Lets the user fill in a single inherent power, preview its files and export it, all on one page
 * with three tabs. The tabs share one `power` held in this component's state: the form replaces
 * it, and the preview and the export read it. The same list of name faults goes to the form and to
 * the export panel, so both report the same problem.
 */
import { useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { ExportPanel } from '#ui/export/ExportPanel.tsx'
import { RecordFiles } from '#ui/export/RecordFiles.tsx'
import { useRecordExport } from '#ui/export/useRecordExport.ts'
import { Button } from '#ui/kit/Button.tsx'
import { useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { useUndoOffers } from '#ui/kit/form/offerUndo.ts'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Panel } from '#ui/kit/Panel.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { useTakenName } from '#ui/tools/editor/useTakenName.ts'
import { startSinglePower } from './singlePowerEditor.tsx'
import { SINGLE_POWER_FIELDS } from './singlePowerFields.ts'

/**
 * One name for the kind of record, used for the export, the name check, the form and the preview,
 * which must agree.
 */
const KIND = 'InherentPower'

/**
 * Edits and exports a single inherent power, filled from the page's address. The power is never stored, and is lost
 * with the page.
 */
export function InherentPowerEditor() {
  const [query] = useSearchParams()
  const navigate = useNavigate()
  // Computed on the first render only. A later change of the address does not refill the form, and
  // `start` stays the same object, as the comparison below needs.
  const [start] = useState(() => startSinglePower(query))
  // Begins as the very same object as `start`, so an untouched page does not count as changed.
  const [power, setPower] = useState(start)
  // Compares the objects and not their contents. Once an edit has put another object in place, the
  // power counts as changed, even if its values are equal to the first ones.
  useLossWarning(power !== start)
  useUndoOffers()
  // Passed to the form as `isExpert`. It is kept apart from the power, so switching it does not
  // count as a change to the power.
  const [isAdvanced, setAdvanced] = useState(false)
  // The export takes the power as it is in this render, including edits made in the editor tab.
  const { isExporting, startExport } = useRecordExport(KIND, power)
  // There is no stored record to leave out of the comparison, so the id is null and the current
  // power stands for both the edited and the stored one. Only the faults meant for the export are
  // used.
  const { forExport } = useTakenName({ kind: KIND }, { id: null, record: power, stored: power })
  // Faults of the internal name are shown at the display name, from which it is derived.
  const takenName = forExport.map(fault => ({ ...fault, field: 'displayName' }))
  return (
    <PageContainer size="wide" className="grid gap-4">
      <header className="flex flex-wrap items-center gap-4">
        <Button variant="quiet" onClick={() => void navigate(pagePath('CreationSuiteHub'))}>
          Back
        </Button>
        <div className="mr-auto">
          <h1 className="text-2xl font-semibold">{power.displayName || 'New Inherent Power'}</h1>
          <p className="text-muted">Source-faithful inherent power editor</p>
        </div>
        <label className="flex items-center gap-2 rounded-lg border border-line px-3 py-2">
          Advanced
          <Switch checked={isAdvanced} onChange={setAdvanced} />
        </label>
      </header>
      <Tabs defaultValue="editor">
        <TabsList>
          <TabsTrigger value="editor">Editor</TabsTrigger>
          <TabsTrigger value="preview">Preview DEF</TabsTrigger>
          <TabsTrigger value="export">Export</TabsTrigger>
        </TabsList>
        <TabsContent value="editor">
          <Panel>
            <h2 className="sr-only">Fields</h2>
            <RecordForm
              rows={SINGLE_POWER_FIELDS}
              record={power}
              onChange={setPower}
              isExpert={isAdvanced}
              issues={takenName}
              entityType={KIND}
            />
          </Panel>
        </TabsContent>
        <TabsContent value="preview">
          <RecordFiles entityType={KIND} record={power} />
        </TabsContent>
        <TabsContent value="export">
          <ExportPanel kind={KIND} record={power} faults={takenName} isExporting={isExporting} onExport={startExport} />
        </TabsContent>
      </Tabs>
    </PageContainer>
  )
}
