import { IconCanvas } from './IconCanvas.tsx'

/** Shows the icon enlarged, and in the size in which players see it. */
export const IconPreview = ({ picture }: { picture: HTMLCanvasElement | null }) => (
  <div className="tm-night tm-icon-preview">
    <figure>
      <IconCanvas picture={picture} size={256} label="Icon preview (enlarged)" />
      <figcaption>Preview ×8</figcaption>
    </figure>
    <figure>
      <IconCanvas picture={picture} size={32} label="Icon preview (actual size)" />
      <figcaption>32×32 actual</figcaption>
    </figure>
  </div>
)
