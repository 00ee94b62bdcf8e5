/*
 * Joins the header, the draft recovery and five tabs around one enhancement set. The hooks build
 * on each other: the stock sets go into the editor, and the editor goes into the export and the
 * saved sets. The panels read the set from that one editor, so a change in one tab shows in the
 * others. Cloning a stock set replaces the content and leads back to the Editor tab, while
 * inspecting one leads to the Schema Inspector.
 */
import { FileOutput, GitCompare, Library, PencilRuler, ScanSearch } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import type { SchemaInspectionReport } from '#ui/defs/enhancements/inspectSchema.ts'
import { Button } from '#ui/kit/Button.tsx'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { selectFirstField } from '#ui/kit/form/selectFirstField.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import type { BoostSetRecord } from '#ui/records/enhancements/boostSet.ts'
import type { ReferenceClone } from '#ui/records/enhancements/cloneBoostSet.ts'
import { toStoredSet } from '#ui/records/enhancements/enhancementSet.ts'
import { readEnhancementSet } from '#ui/records/enhancements/readEnhancementSet.ts'
import { DraftRecoveryBanner } from '#ui/tools/drafts/DraftRecoveryBanner.tsx'
import { ReferenceSetBrowser } from './browser/ReferenceSetBrowser.tsx'
import { ComparisonView } from './compare/ComparisonView.tsx'
import { SchemaInspector } from './compare/SchemaInspector.tsx'
import { BoostSetEditor } from './editor/BoostSetEditor.tsx'
import { ExportPreviewPanel } from './export/ExportPreviewPanel.tsx'
import { SetHeader } from './SetHeader.tsx'
import { emptySet } from './startSet.ts'
import { useSavedSets } from './useSavedSets.ts'
import { type OpenedSet, useSetEditor } from './useSetEditor.ts'
import { useSetExport } from './useSetExport.ts'
import { useStockSets } from './useStockSets.ts'

export interface SetWorkspaceProps {
  /**
   * Its `id` is null for a set that isn't stored yet. The draft recovery goes by this id, not by
   * one that a later save gives.
   */
  opened: OpenedSet
  /** Identifies this form in the browser history, so that it stays when its address changes. */
  form: string
  /** The message keys that were exported since the page opened. No other set may use them. */
  exportedIds: Set<string>
}

/**
 * An empty set in its stored form, for the recovery banner to compare with. It is made once, so
 * the banner gets the same array on every render.
 */
const START_RECORDS = [toStoredSet(emptySet(), '')]

/** The workspace for one set, from the copy of a stock set to the export. */
export function SetWorkspace({ opened, form, exportedIds }: SetWorkspaceProps) {
  const navigate = useNavigate()
  // Used to scroll back up after a clone, and to find the active tab panel for the focus.
  const top = useRef<HTMLDivElement>(null)
  const [tab, setTab] = useState('editor')
  // The report stays when the user changes tabs; what is reset then is `isInspecting`.
  const [referenceInspection, setReferenceInspection] = useState<SchemaInspectionReport<BoostSetRecord>>()
  /**
   * Whether the Schema Inspector opens with the stock set that the user has just asked for, not with the user's own.
   */
  const [isInspecting, setInspecting] = useState(false)
  const stock = useStockSets()
  // The editor and the export get the same `exportedIds` object, so keys that one adds are seen by
  // the other. A copy for either would break that.
  const editor = useSetEditor(opened, stock, exportedIds)
  const setExport = useSetExport(editor, stock, exportedIds)
  // Replaces the history entry, so Back doesn't step through the saves of one set. Passing `form`
  // in the state keeps the page's key; without it the workspace would be mounted anew and lose its
  // state. Null removes the id from the address.
  const moveTo = (id: string | null) =>
    void navigate({ search: id ? `?id=${encodeURIComponent(id)}` : '' }, { replace: true, state: { form } })
  // Gets `moveTo` because the address must follow the stored record, for example when a first save
  // gives the set an id.
  const saved = useSavedSets(editor, moveTo)

  const takeClone = (clone: ReferenceClone) => {
    // Returns a function that brings the earlier set back, or nothing to call if there is no way
    // back.
    const comeBack = editor.handleCloneFromReference(clone)
    // The copy is a new set, so the address must drop the id of the stored one. `editor` is still
    // the state from before the clone here.
    if (editor.savedRecordId) moveTo(null)
    setTab('editor')
    top.current?.scrollIntoView()
    // The pressed button is no longer shown, and the copy needs a name of its own, so the first field gets the focus.
    requestAnimationFrame(() =>
      selectFirstField(top.current?.querySelector('[role=tabpanel][data-state=active]') ?? null),
    )
    // Wraps the way back so that the address returns along with the content. Without a `comeBack`
    // the falsy value is passed on.
    return (
      comeBack &&
      (() => {
        comeBack()
        // This closure holds the `editor` of the render in which the clone was taken, so the id is
        // the one from before the clone. For a set that was never saved there is none, and the
        // address stays as it is.
        if (editor.savedRecordId) moveTo(editor.savedRecordId)
      })
    )
  }

  // `ownNames` starts with the name in the editor, since that set may not be among the saved ones
  // yet. The Comparison tab is disabled until there is a clone to compare with.
  return (
    <div ref={top} className="grid scroll-mt-20 gap-3">
      <SetHeader editor={editor} saved={saved} setExport={setExport} />
      <DraftRecoveryBanner
        entityType="EnhancementSet"
        entityId={opened.id}
        startRecords={START_RECORDS}
        onRecover={(data, draftId) => editor.takeDraft(readEnhancementSet(data), draftId)}
      />
      {stock.error && (
        <Notice tone="error" title="The game's own sets and recipes could not be read.">
          <div className="tm-row">
            <p className="mr-auto">{stock.error.message}. Without them no set can be checked and exported.</p>
            <Button size="small" onClick={stock.retry}>
              Try again
            </Button>
          </div>
        </Notice>
      )}
      {editor.clone && <CloneNotice clone={editor.clone} />}
      <Tabs
        value={tab}
        onValueChange={value => {
          setTab(value)
          // A tab chosen by hand ends the inspection, so the Schema Inspector then opens with the
          // user's own set.
          setInspecting(false)
        }}
      >
        <TabsList>
          <Tab value="browser" icon={<Library aria-hidden />} label="Reference Browser" />
          <Tab value="editor" icon={<PencilRuler aria-hidden />} label="Editor" />
          <Tab value="comparison" icon={<GitCompare aria-hidden />} label="Comparison" disabled={!editor.clone}>
            {editor.clone && <StatusPill variant="active">New</StatusPill>}
          </Tab>
          <Tab value="export" icon={<FileOutput aria-hidden />} label="Export Preview" />
          <Tab value="schema" icon={<ScanSearch aria-hidden />} label="Schema Inspector" />
        </TabsList>
        <TabsContent value="browser">
          <ReferenceSetBrowser
            stock={stock}
            ownNames={[editor.content.boostSet.Name, ...saved.savedSets.map(({ Name }) => Name)]}
            onCloneSet={takeClone}
            onInspectSet={report => {
              setReferenceInspection(report)
              // Set together with the report and the tab in one handler, so React renders them at
              // once and the inspector opens with the stock set.
              setInspecting(true)
              setTab('schema')
            }}
          />
        </TabsContent>
        <TabsContent value="editor">
          <BoostSetEditor editor={editor} nameFault={saved.nameFault} onBrowse={() => setTab('browser')} />
        </TabsContent>
        <TabsContent value="comparison">
          {editor.clone ? (
            <ComparisonView referenceData={editor.clone.referenceOriginal} currentData={editor.set} />
          ) : (
            <EmptyState
              title="Comparison View"
              description="Clone a reference enhancement set to view comparison results."
            />
          )}
        </TabsContent>
        <TabsContent value="export">
          <ExportPreviewPanel editor={editor} stock={stock} setExport={setExport} />
        </TabsContent>
        <TabsContent value="schema">
          <SchemaInspector editor={editor} referenceInspection={referenceInspection} startsAtInspected={isInspecting} />
        </TabsContent>
      </Tabs>
    </div>
  )
}

interface TabProps {
  value: string
  icon: ReactNode
  label: string
  disabled?: boolean
  children?: ReactNode
}

/**
 * `value` and `disabled` reach the trigger through the rest props. Children follow the label, as
 * the "New" pill does.
 */
const Tab = ({ icon, label, children, ...trigger }: TabProps) => (
  <TabsTrigger className="inline-flex items-center gap-1.5 [&>svg]:size-4" {...trigger}>
    {icon}
    {label}
    {children}
  </TabsTrigger>
)

/**
 * The count covers the renamed enhancements and not the set itself, which is named separately.
 */
const CloneNotice = ({ clone: { renameLog } }: { clone: ReferenceClone }) => (
  <Notice tone="info" className="p-2 text-sm">
    <p>
      <b>Safe renaming applied:</b> Enhancement set renamed from "{renameLog.boostSet.original}" to "
      {renameLog.boostSet.renamed}". {renameLog.enhancements.length} enhancement(s) renamed accordingly.
    </p>
  </Notice>
)
