/*
 * Keeps just the chosen folder as state and derives the files from it on each render. A picked
 * file goes straight to onPick and isn't remembered here.
 */
import { useState } from 'react'
import { PickInput } from '#ui/kit/form/PickInput.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { listFxFiles, listFxFolders } from '#ui/reference/animations/animationCatalog.ts'

/**
 * Cuts up to the last slash of either kind, so Sample\New.pfx gives New.pfx, and a bare name stays
 * whole.
 */
const fileName = (path: string) => path.replace(/^.*[\\/]/, '')

/** A picker for effect files: first the folder, then the file, whose path it puts into the field beside it. */
export function AnimationFxPathPicker({ onPick }: { onPick: (path: string) => void }) {
  const [folder, setFolder] = useState('')
  const files = listFxFiles(folder)
  return (
    <>
      <PickInput
        aria-label="Folder of effects"
        placeholder="Browse folder..."
        className="w-48"
        value={folder}
        options={listFxFolders()}
        onChange={setFolder}
      />
      <Select
        aria-label="Effect in the folder"
        className="w-48"
        disabled={files.length === 0}
        placeholder={files.length > 0 ? 'Pick a file...' : 'Choose folder first'}
        value=""
        options={files.map(path => ({ value: path, label: fileName(path) }))}
        onChange={onPick}
      />
    </>
  )
}
