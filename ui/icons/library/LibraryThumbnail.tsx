import { Image } from 'lucide-react'
import type { IconLibraryEntry } from './iconLibrary.ts'
import './library.css'

/** A saved icon as it was drawn when saved. */
export const LibraryThumbnail = ({ entry: { thumbnail } }: { entry: IconLibraryEntry }) =>
  thumbnail ? (
    <img src={thumbnail} alt="" className="tm-icon-thumbnail" />
  ) : (
    <span className="tm-icon-thumbnail">
      <Image aria-hidden />
    </span>
  )
