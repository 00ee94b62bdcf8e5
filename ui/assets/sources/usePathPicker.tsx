/*
 * Turns the choice of a path into one promise. Most types go straight to the folder picker; for a
 * PIGG library, the promise first waits for a button in the dialog, whose answer is the picker to
 * run next. The dialog is open exactly while `choose` holds the function that takes this answer.
 */
import { AlertDialog as Radix } from 'radix-ui'
import { type ReactNode, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { pickAssetRoot, pickPiggFile } from '../disk/assetViewerBridge.ts'
import type { AssetSourceType } from './assetSourceTypes.ts'

type Pick = () => Promise<string | null>

/**
 * Cancel is a picker too, one that gives no path. So the waiting promise settles and callers see
 * the same null as for no choice; Escape does the same.
 */
const CHOICES: readonly (readonly [label: string, pick: Pick])[] = [
  ['Single PIGG File', pickPiggFile],
  ['PIGG Folder', pickAssetRoot],
  ['Cancel', () => Promise.resolve(null)],
]

/**
 * Lets the user pick the path of a source. A PIGG library may be a file or a folder, so a dialog asks first which it
 * is. The caller renders that dialog, `chooser`.
 */
export function usePathPicker(): {
  pickAssetSourcePath: (type: AssetSourceType) => Promise<string | null>
  chooser: ReactNode
} {
  const [choose, setChoose] = useState<(pick: Pick) => void>()
  // React calls a function given to a state setter, so `answer` is wrapped in another one to be
  // stored and not run.
  const askForKind = () => new Promise<Pick>(answer => setChoose(() => answer))

  return {
    pickAssetSourcePath: async type => {
      if (type !== 'pigg_library') return pickAssetRoot()
      const pick = await askForKind()
      // Closes the dialog before the chosen picker opens.
      setChoose(undefined)
      return pick()
    },
    chooser: (
      <Radix.Root open={choose !== undefined}>
        <Radix.Portal>
          <Radix.Overlay className="tm-veil" />
          <Radix.Content className="tm-dialog" onEscapeKeyDown={() => choose?.(() => Promise.resolve(null))}>
            <Radix.Title className="text-xl font-semibold">Select PIGG Library Source</Radix.Title>
            <Radix.Description className="text-muted">
              Choose a single .pigg file or a folder containing multiple .pigg files.
            </Radix.Description>
            <footer className="tm-row justify-end">
              {CHOICES.map(([label, pick]) => (
                <Button key={label} onClick={() => choose?.(pick)}>
                  {label}
                </Button>
              ))}
            </footer>
          </Radix.Content>
        </Radix.Portal>
      </Radix.Root>
    ),
  }
}
