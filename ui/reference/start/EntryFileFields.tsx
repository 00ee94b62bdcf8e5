import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { showWhole } from '#ui/kit/showWhole.ts'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { FileDrop } from './FileDrop.tsx'
import type { EntryFile } from './useEntryFile.ts'

interface EntryFileFieldsProps {
  suite: ExampleSuite
  entryFile: EntryFile
  words: { empty: string; dragging: string; note: string }
  targetHelp: string
  error: string
}

/** The file, the name of the entry that is meant, and what was found. */
export const EntryFileFields = ({ suite, entryFile, words, targetHelp, error }: EntryFileFieldsProps) => {
  const { file, choose, targetName, setTargetName, preview } = entryFile
  return (
    <>
      <FileDrop
        fileName={file?.name}
        acceptedExtensions={suite.acceptedExtensions}
        onChoose={chosen => void choose(chosen)}
        words={words}
      />
      <Field label="Specific Internal Name (Optional)" note={targetHelp}>
        <Input value={targetName} placeholder={`e.g. ${suite.targetPlaceholder}`} onChange={setTargetName} />
      </Field>
      {preview && !error && <Notice tone="success">Parsed successfully: {preview}</Notice>}
      {error && (
        <div role="alert" ref={showWhole}>
          <Notice tone="error">{error}</Notice>
        </div>
      )}
    </>
  )
}
