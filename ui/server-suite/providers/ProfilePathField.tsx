import { FolderInput, type FolderInputProps } from '../folders/FolderInput.tsx'
import type { ProfileEditing } from './useDeploymentProfile.ts'

interface ProfilePathFieldProps extends Omit<FolderInputProps, 'onBrowse' | 'browsing'> {
  editing: ProfileEditing
}

/** A folder field of the profile. Its value is stored only when the user saves the profile. */
export const ProfilePathField = ({ editing: { busy, browseFor }, ...field }: ProfilePathFieldProps) => (
  <FolderInput
    {...field}
    browsing={busy !== ''}
    onBrowse={async () => {
      const folder = await browseFor(field.value)
      if (folder) field.onChange(folder)
    }}
  />
)
