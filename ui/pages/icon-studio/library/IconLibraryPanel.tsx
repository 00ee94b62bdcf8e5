/*
 * Shows the saved icons as cards, or a hint if there are none. The list is a snapshot in state: a
 * card writes to the library by itself and then asks the panel to read it again, so deleting the
 * last icon brings up the hint.
 */
import { useState } from 'react'
import { type IconLibraryEntry, listIconLibrary } from '#ui/icons/library/iconLibrary.ts'
import { PngNote } from '#ui/icons/library/PngNote.tsx'
import type { IconTemplateManifest } from '#ui/icons/template/templateManifest.ts'
import { EmptyState } from '#ui/kit/EmptyState.tsx'
import { IconLibraryEntryCard } from './IconLibraryEntryCard.tsx'

interface IconLibraryPanelProps {
  /** While it is null, exported icons lack the pictures of the template. */
  manifest: IconTemplateManifest | null
  onLoad: (entry: IconLibraryEntry) => void
}

export function IconLibraryPanel({ manifest, onLoad }: IconLibraryPanelProps) {
  // The function is passed, not called, so React reads the library for the first render only and
  // not on each one.
  const [entries, setEntries] = useState(listIconLibrary)
  if (entries.length === 0)
    return (
      <EmptyState
        title="Your Icon Library is empty"
        description="Design a power icon, inspiration icon, or archetype emblem, then use “Save to Icon Library” to store it here for reuse and re-export."
      />
    )
  return (
    <div className="grid gap-3">
      <h2 className="sr-only">Saved icons</h2>
      <PngNote />
      <ul className="tm-icon-library">
        {entries.map(entry => (
          <li key={entry.id}>
            <IconLibraryEntryCard
              entry={entry}
              manifest={manifest}
              onLoad={onLoad}
              onChanged={() => setEntries(listIconLibrary())}
            />
          </li>
        ))}
      </ul>
    </div>
  )
}
