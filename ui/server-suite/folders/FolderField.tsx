import { FolderInput, type FolderInputProps } from './FolderInput.tsx'
import { useFolderBrowse } from './useFolderBrowse.ts'

/** A folder field whose picker says what it did. */
export function FolderField(props: Omit<FolderInputProps, 'onBrowse' | 'browsing'>) {
  const { browse, browsing } = useFolderBrowse(props.value, props.onChange)
  return <FolderInput {...props} onBrowse={browse} browsing={browsing} />
}
