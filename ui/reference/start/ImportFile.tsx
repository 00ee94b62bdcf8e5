/*
 * Reads an entry from a file that the user chooses and makes a record of it. The outer component
 * is only the frame of the dialog; the form inside it owns the files, the name and the progress.
 * On import, the entry is read, the record is created from it, the two names are compared, and the
 * record is returned to useDraftStart. The order matters, because a changed name is known only
 * once the record exists.
 */
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { CONTENT_KINDS, type ExampleKey } from '#ui/kit/contentKinds.ts'
import { Dialog } from '#ui/kit/dialogs/Dialog.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { fieldsOf } from '#ui/records/looseValue.ts'
import { namedRecord } from '#ui/records/recordNames.ts'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { EXAMPLE_SUITES } from '../examples/exampleSuites.ts'
import { EntryFileFields } from './EntryFileFields.tsx'
import { useDraftStart } from './useDraftStart.ts'
import { endingsOf, useEntryFiles } from './useEntryFiles.ts'

export interface ImportFileProps {
  type: ExampleKey
  open: boolean
  onClose: () => void
}

/** Stores an entry of a file as a record, and opens it in its editor. */
export function ImportFile({ type, open, onClose }: ImportFileProps) {
  const { label } = EXAMPLE_SUITES[type]
  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={`Import ${label}`}
      description={`Local-only deterministic import. Accepted: ${endingsOf(EXAMPLE_SUITES[type]).join(', ')}`}
    >
      <ImportForm type={type} onClose={onClose} />
    </Dialog>
  )
}

/**
 * Decides which parsed entries useEntryFiles may accept here. One of the two fields is enough, and
 * an empty string counts as missing: an empty name with a filled powerPath passes, two empty ones
 * don't.
 */
const isNamed = (parsed: object) => {
  const { name, powerPath } = fieldsOf(parsed)
  return Boolean(name || powerPath)
}

/** Whoever imports a newer version of a file expects to find it in the record that they have. */
function tellNewName({ kind }: ExampleSuite, inFile: object, stored: object) {
  const { storedAs } = CONTENT_KINDS[kind]
  // Both names are read by the same rule for storedAs, so they can be compared. The name in the
  // file has to come first: if "Foo" was stored as "Foo_2", the message says that "Foo" exists
  // already and that this one is called "Foo_2". Equal names end the function without a message.
  const [name, newName] = [inFile, stored].map(record => namedRecord(storedAs, record).name)
  if (name === newName) return
  toast.info(`You have "${name}" already, so this one is now called "${newName}".`, {
    description: 'To replace yours instead, delete both and import the file again.',
    duration: 12_000,
  })
}

/** Only mounted while the dialog is open, so that each opening starts without a file. */
function ImportForm({ type, onClose }: Omit<ImportFileProps, 'open'>) {
  const suite = EXAMPLE_SUITES[type]
  const imports = useDraftStart(onClose)
  const entryFiles = useEntryFiles({
    suite,
    sourceType: 'importDialog',
    isUsable: isNamed,
    nothingFound: `Could not parse a ${suite.label} from this file. If the file contains multiple entries, provide the internal name in the optional field.`,
    onError: imports.setError,
  })
  const [file] = entryFiles.files
  // This form has a useDraftStart of its own, unlike the sections of the start dialog, which share
  // one. So any busy start is this import.
  const isImporting = imports.isAnyBusy

  // Does nothing without a file. The name of the first file serves as the id of the start, even if
  // several were chosen.
  const importAndOpen = () =>
    file &&
    void imports.start({
      id: file.name,
      suite,
      make: async () => {
        // The remainder holds whatever else readEntry returns, and createImportEntity gets it as
        // its third argument.
        const { parsed, source, ...beside } = await entryFiles.readEntry()
        const record = await suite.createImportEntity(parsed, source.defs, beside)
        // importOf gives the entry as the file has it, for comparison with the record just
        // created. If the creation fails, this line isn't reached, so nobody is told of a new name
        // for a record that wasn't made.
        tellNewName(suite, suite.importOf(parsed, source.defs), record)
        return record
      },
      failure: 'Import failed. Please verify the file structure.',
    })

  return (
    <>
      <EntryFileFields
        suite={suite}
        entryFiles={entryFiles}
        words={{
          empty: 'Click or drag & drop a file',
          dragging: 'Drop your file here',
          note: suite.companions
            ? 'Import existing local files into the editor, all that belong together'
            : 'Import an existing local file into the editor',
        }}
        targetHelp="Use this when the source file contains multiple entries and you want one specific item."
        error={imports.error}
      />
      <div className="tm-row justify-end">
        <Button disabled={isImporting} onClick={onClose}>
          Cancel
        </Button>
        <WorkButton working={isImporting} variant="primary" disabled={!file} onClick={importAndOpen}>
          {isImporting ? 'Importing...' : 'Import and Open'}
        </WorkButton>
      </div>
    </>
  )
}
