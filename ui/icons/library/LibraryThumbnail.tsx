import { Image } from 'lucide-react'
import type { IconLibraryEntry } from './iconLibrary.ts'
import './library.css'

/**
 * A saved icon as it was drawn when saved. Only a PNG is shown, because a drawing from an imported file may take the
 * browser minutes to draw.
 */
export const LibraryThumbnail = ({ entry: { thumbnail } }: { entry: IconLibraryEntry }) =>
  String(thumbnail).startsWith('data:image/png;') ? (
    <img src={thumbnail} alt="" className="tm-icon-thumbnail" />
  ) : (
    <span className="tm-icon-thumbnail">
      <Image aria-hidden />
    </span>
  )
