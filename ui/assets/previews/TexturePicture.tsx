import { useState } from 'react'
import { PreviewMessage } from './PreviewMessage.tsx'

interface TexturePictureProps {
  url: string
  name: string
  /** Why the picture could not be decoded. */
  problem?: string
  onFailed: (reason: string) => void
}

/** Shows a picture in its own size, or smaller if there is no room for that. */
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
