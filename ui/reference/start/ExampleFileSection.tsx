/*
 * Turns an entry of a file that the user chooses into a new draft. useEntryFiles keeps the files
 * and the name and reads the entry, while the drafts object from the parent runs the creation and
 * keeps the busy state and the error. Problems with reading are reported into that same error, so
 * there is one message to show.
 */
import { Button } from '#ui/kit/Button.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { EntryFileFields } from './EntryFileFields.tsx'
import type { useDraftStart } from './useDraftStart.ts'
import { endingsOf, useEntryFiles } from './useEntryFiles.ts'

/**
 * Marks this section's own start among those in the shared drafts object, where templates and
 * library examples use their ids. It has to differ from them.
 */
const FILE = 'file'

interface ExampleFileSectionProps {
  suite: ExampleSuite
  drafts: ReturnType<typeof useDraftStart>
  onCancel: () => void
}

/** Makes a draft from an entry of the user's own file. */
export function ExampleFileSection({ suite, drafts, onCancel }: ExampleFileSectionProps) {
  const entryFiles = useEntryFiles({
    suite,
    sourceType: 'localUpload',
    nothingFound: `Could not parse a ${suite.label} from this file. If it has multiple entries, provide an internal name.`,
    onError: drafts.setError,
  })
  const [file] = entryFiles.files
  // Covers only this section's start and picks the label. The buttons use isAnyBusy as well, so
  // they are also locked while a template or a library example is being made into a draft.
  const isCreating = drafts.isBusy(FILE)

  const create = () => {
    if (!file) return
    void drafts.start({
      id: FILE,
      suite,
      make: async () => {
        // What readEntry returns besides these two is passed on unchanged as options.
        const { parsed, source, ...options } = await entryFiles.readEntry()
        return suite.createExampleEntity(parsed, source.defs, options)
      },
      failure: 'Could not create a draft from this example file.',
    })
  }

  return (
    <>
      <EntryFileFields
        suite={suite}
        entryFiles={entryFiles}
        words={{
          empty: 'Click or drag an example file',
          dragging: 'Drop file to parse example',
          note: `Accepted: ${endingsOf(suite).join(', ')}`,
        }}
        targetHelp="Use this when one file contains multiple entries and you want one specific entry."
        error={drafts.error}
      />
      <div className="tm-row justify-end">
        <Button disabled={drafts.isAnyBusy} onClick={onCancel}>
          Cancel
        </Button>
        <WorkButton working={isCreating} variant="primary" disabled={!file || drafts.isAnyBusy} onClick={create}>
          {isCreating ? 'Creating Draft...' : 'Create Draft from Example'}
        </WorkButton>
      </div>
    </>
  )
}
