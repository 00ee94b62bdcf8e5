import { useState } from 'react'
import { PreviewMessage } from './PreviewMessage.tsx'

interface TexturePictureProps {
  url: string
  name: string
  /** Why the picture could not be decoded. */
  problem?: string
  onFailed: (reason: string) => void
}

/** A picture in its own size, or as large as there is room. */
export function TexturePicture({ url, name, problem = "This picture can't be shown.", onFailed }: TexturePictureProps) {
  const [isBroken, setBroken] = useState(false)
  const fail = () => {
    setBroken(true)
    onFailed(problem)
  }
  return isBroken ? (
    <PreviewMessage title={problem} />
  ) : (
    <div className="tm-picture">
      <img src={url} alt={name} onError={fail} />
    </div>
  )
}
