import { Image } from 'lucide-react'
import { type IconLibraryEntry, thumbnailOf } from './iconLibrary.ts'
import './library.css'

/** The small picture that was saved with an icon, or a placeholder. */
export const LibraryThumbnail = ({ entry }: { entry: IconLibraryEntry }) =>
  thumbnailOf(entry) ? (
    <img src={thumbnailOf(entry)} alt="" className="tm-icon-thumbnail" />
  ) : (
    <span className="tm-icon-thumbnail">
      <Image aria-hidden />
    </span>
  )
