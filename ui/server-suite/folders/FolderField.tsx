import { FolderInput, type FolderInputProps } from './FolderInput.tsx'
import { useFolderBrowse } from './useFolderBrowse.ts'

/** A folder field whose Browse button shows its result in a message. */
export function FolderField(props: Omit<FolderInputProps, 'onBrowse' | 'browsing'>) {
  const { browse, browsing } = useFolderBrowse(props.value, props.onChange)
  return <FolderInput {...props} onBrowse={browse} browsing={browsing} />
}
