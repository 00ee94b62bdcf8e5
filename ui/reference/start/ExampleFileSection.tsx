import { Button } from '#ui/kit/Button.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { EntryFileFields } from './EntryFileFields.tsx'
import type { useDraftStart } from './useDraftStart.ts'
import { useEntryFile } from './useEntryFile.ts'

const FILE = 'file'

interface ExampleFileSectionProps {
  suite: ExampleSuite
  drafts: ReturnType<typeof useDraftStart>
  onCancel: () => void
}

/** Makes a draft after an entry of the user's own file. */
export function ExampleFileSection({ suite, drafts, onCancel }: ExampleFileSectionProps) {
  const entryFile = useEntryFile({
    suite,
    sourceType: 'localUpload',
    nothingFound: `Could not parse a ${suite.label} from this file. If it has multiple entries, provide an internal name.`,
    onError: drafts.setError,
  })
  const { file, readEntry } = entryFile
  const isCreating = drafts.isBusy(FILE)

  const create = () => {
    if (!file) return
    void drafts.start({
      id: FILE,
      suite,
      make: async () => {
        const { parsed, text, fileName, targetName } = await readEntry(file)
        return suite.createExampleEntity(parsed, text, { fileName, targetName })
      },
      failure: 'Could not create a draft from this example file.',
    })
  }

  return (
    <>
      <EntryFileFields
        suite={suite}
        entryFile={entryFile}
        words={{
          empty: 'Click or drag an example file',
          dragging: 'Drop file to parse example',
          note: `Accepted: ${suite.acceptedExtensions.join(', ')}`,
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
