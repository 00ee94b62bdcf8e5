/*
 * Renders a form for the storage mode and the database path, and writes both when it is submitted.
 * Until then the edits live only in the component's state, so leaving the page drops them.
 */
import { Database } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { getDatabasePath, setDatabasePath, storageManager } from '#ui/data/storageManager.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { reportFailure, submitting } from '#ui/kit/reportFailure.ts'
import { SettingsCard } from './SettingsCard.tsx'

const MODES = [{ value: 'local', label: 'Local (Offline First)' }] as const

export function StorageCard() {
  const [mode, setMode] = useState(() => storageManager.getMode())
  // React calls the getter itself for the initial state, so the path isn't read again at each
  // render.
  const [path, setPath] = useState(getDatabasePath)

  // The success toast comes last, so a step that throws also skips it. The mode is passed on
  // before the path and isn't put back if the path then fails.
  const save = reportFailure('Settings not saved', () => {
    storageManager.setMode(mode)
    setDatabasePath(path)
    // Reads the path back, so that the input shows what is stored now, should that differ from
    // what was typed.
    setPath(getDatabasePath())
    toast.success('Settings saved. Please reload the app to apply changes.')
  })

  return (
    <SettingsCard
      icon={Database}
      title="Storage Configuration"
      description="Control where your data is stored and how it's retrieved."
    >
      <form className="grid gap-5" onSubmit={submitting(save)}>
        <div className="form-grid">
          <Field label="Storage Mode" note="Distributed builds run in local mode only.">
            <Select placeholder="Select mode" value={mode} options={MODES} onChange={setMode} />
          </Field>
          <Field
            label="SQLite Database Path"
            note="Only a name for the diagnostics. Your records lie in the program's own store; to keep a copy of them elsewhere, use Export Project JSON below."
          >
            <Input placeholder="tessmark.db" value={path} onChange={setPath} />
          </Field>
        </div>
        <Button type="submit" className="justify-self-start">
          Save Storage Settings
        </Button>
      </form>
    </SettingsCard>
  )
}
