import { useState } from 'react'
import { PreviewMessage } from './PreviewMessage.tsx'

interface TexturePictureProps {
  url: string
  name: string
  /** Why the picture could not be decoded. */
  problem?: string
}

/** A picture in its own size, or as large as there is room. */
export function TexturePicture({ url, name, problem }: TexturePictureProps) {
  const [isBroken, setBroken] = useState(false)
  return isBroken ? (
    <PreviewMessage title={problem ?? "This picture can't be shown."} />
  ) : (
    <div className="tm-picture">
      <img src={url} alt={name} onError={() => setBroken(true)} />
    </div>
  )
}
