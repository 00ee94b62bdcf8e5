/*
 * Draws the fields that the import dialog and the example file section have in common: the drop
 * zone, the chosen files, the internal name, and the outcome of reading them. It holds no state,
 * because the files, the name and the result come from the object that the parent got from
 * useEntryFiles, and changes go back through that object's functions. An error takes precedence
 * over a found entry, so the success notice and the gaps appear only while the error is empty.
 */
import { X } from 'lucide-react'
import { counted } from '#ui/kit/counted.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { showWhole } from '#ui/kit/showWhole.ts'
import type { ExampleSuite } from '../examples/exampleSuite.ts'
import { EntryGaps } from './EntryGaps.tsx'
import { FileDrop } from './FileDrop.tsx'
import { endingsOf, type EntryFiles } from './useEntryFiles.ts'

interface EntryFileFieldsProps {
  suite: ExampleSuite
  entryFiles: EntryFiles
  words: { empty: string; dragging: string; note: string }
  /**
   * The field's note continues with "Otherwise the first one is taken.", so this has to be a whole
   * sentence with its own full stop.
   */
  targetHelp: string
  error: string
}

/** Fields for the files and the name of the entry, and what was found in them. */
export const EntryFileFields = ({ suite, entryFiles, words, targetHelp, error }: EntryFileFieldsProps) => {
  // Two or more files are described by their count, a single one by its name, and none by an empty
  // string, which makes FileDrop show its own prompt. The list with the remove buttons also starts
  // at two files. File names serve as list keys and as the argument of remove, so they have to
  // differ from each other.
  const { files, choose, remove, targetName, setTargetName, found } = entryFiles
  return (
    <>
      <FileDrop
        chosen={files.length > 1 ? counted(files.length, 'file') : (files[0]?.name ?? '')}
        accepts={endingsOf(suite)}
        takesSeveral={suite.companions !== undefined}
        onChoose={choose}
        words={words}
      />
      {files.length > 1 && (
        <ul aria-label="Chosen files" className="grid gap-1">
          {files.map(({ name }) => (
            <li key={name} className="flex items-center justify-between gap-2 break-all">
              {name}
              <IconButton size="small" label={`Leave out ${name}`} onClick={() => remove(name)}>
                <X aria-hidden />
              </IconButton>
            </li>
          ))}
        </ul>
      )}
      <Field label="Specific Internal Name (Optional)" note={`${targetHelp} Otherwise the first one is taken.`}>
        <Input value={targetName} placeholder={`e.g. ${suite.targetPlaceholder}`} onChange={setTargetName} />
      </Field>
      {found && !error && (
        <>
          <Notice tone="success">Parsed successfully: {found.shownName}</Notice>
          <EntryGaps entry={found} />
        </>
      )}
      {error && (
        <div role="alert" ref={showWhole}>
          <Notice tone="error">{error}</Notice>
        </div>
      )}
    </>
  )
}
