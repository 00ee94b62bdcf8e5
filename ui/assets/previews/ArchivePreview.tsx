import { FileArchive } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import type { AssetEntry } from '../entries/assetEntry.ts'
import { PreviewMessage } from './PreviewMessage.tsx'

export const isArchive = ({ sourceKind, extension }: AssetEntry) => sourceKind === 'directory' && extension === '.pigg'

/** Shown for an archive among the files of a folder, with a button that opens it. */
export const ArchivePreview = ({ name, onOpen }: { name: string; onOpen: () => void }) => (
  <PreviewMessage title={`${name} holds files of its own.`}>
    <Button className="justify-self-center" onClick={onOpen}>
      <FileArchive aria-hidden />
      Open PIGG
    </Button>
  </PreviewMessage>
)
