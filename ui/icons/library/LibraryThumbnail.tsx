import { Image } from 'lucide-react'
import { type IconLibraryEntry, thumbnailOf } from './iconLibrary.ts'
import './library.css'

/** A saved icon as it was drawn when saved. */
export const LibraryThumbnail = ({ entry }: { entry: IconLibraryEntry }) =>
  thumbnailOf(entry) ? (
    <img src={thumbnailOf(entry)} alt="" className="tm-icon-thumbnail" />
  ) : (
    <span className="tm-icon-thumbnail">
      <Image aria-hidden />
    </span>
  )
