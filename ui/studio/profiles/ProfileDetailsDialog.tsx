import { useState } from 'react'
import { toast } from 'sonner'
import { FormDialog } from '#ui/kit/dialogs/FormDialog.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Textarea } from '#ui/kit/form/Textarea.tsx'
import { useWork } from '../useWork.ts'
import { NO_PROFILE_NAME, type ServerContentProfile } from './profileDocument.ts'
import { updateProfile } from './profileFolders.ts'

interface ProfileDetailsDialogProps {
  folderPath: string
  profile: ServerContentProfile
  onSaved: (profile: ServerContentProfile) => void
  onClose: () => void
}

export function ProfileDetailsDialog({ folderPath, profile, onSaved, onClose }: ProfileDetailsDialogProps) {
  const [name, setName] = useState(profile.name)
  const [description, setDescription] = useState(profile.description)
  const [dataVersion, setDataVersion] = useState(profile.dataVersion)
  const { running, run } = useWork()
  const save = () =>
    run('save', 'Could not save the profile details.', async () => {
      if (!name.trim()) throw new Error(NO_PROFILE_NAME)
      const saved = await updateProfile(folderPath, {
        name: name.trim(),
        description: description.trim(),
        dataVersion: dataVersion.trim(),
      })
      toast.success('Profile details saved.')
      onSaved(saved)
    })

  return (
    <FormDialog
      title="Profile details"
      submitLabel="Save details"
      canSubmit={!running}
      onSubmit={() => void save()}
      onClose={onClose}
    >
      <p className="text-muted">
        Stored in <code>profile.json</code> inside the profile folder.
      </p>
      <Field label="Name">
        <Input value={name} onChange={setName} />
      </Field>
      <Field label="Description">
        <Textarea value={description} rows={2} onChange={setDescription} />
      </Field>
      <Field label="Game data version">
        <Input value={dataVersion} placeholder="i27p5" onChange={setDataVersion} />
      </Field>
    </FormDialog>
  )
}
