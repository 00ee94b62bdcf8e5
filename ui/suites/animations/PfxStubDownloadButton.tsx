import { Download } from 'lucide-react'
import { download } from '#ui/data/download.ts'
import { generatePfxStub, pfxStubFileName, type StubPower } from '#ui/defs/animations/pfxStub.ts'
import { Button } from '#ui/kit/Button.tsx'

/** Milliseconds between two downloads: a browser drops some when all start at once. */
const PAUSE = 100

interface PfxStubDownloadButtonProps {
  powers?: readonly StubPower[]
  archetype?: string
  powersetName?: string
  isRanged?: boolean
}

/** Downloads an outline of an effect file for each power. */
export function PfxStubDownloadButton({ powers = [], ...owner }: PfxStubDownloadButtonProps) {
  if (powers.length === 0) return null
  const downloadAll = () =>
    powers.forEach((power, index) =>
      setTimeout(
        () => download(generatePfxStub(power, owner), pfxStubFileName(power, owner), 'text/plain;charset=utf-8'),
        index * PAUSE,
      ),
    )
  return (
    <Button onClick={downloadAll}>
      <Download aria-hidden />
      Download All PFX Files ({powers.length})
    </Button>
  )
}
