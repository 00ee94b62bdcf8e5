import { useLayoutEffect, useRef } from 'react'
import { drawIconToCanvas } from '#ui/icons/drawing/iconCanvas.ts'

interface IconCanvasProps {
  /** While it is null, the last picture stays. */
  picture: HTMLCanvasElement | null
  size: number
  label?: string
}

/** Shows a picture in any size. The layout effect draws it before the browser shows the next frame. */
export function IconCanvas({ picture, size, label }: IconCanvasProps) {
  const canvas = useRef<HTMLCanvasElement>(null)
  useLayoutEffect(() => {
    if (picture && canvas.current) drawIconToCanvas(canvas.current, picture, size)
  }, [picture, size])
  return (
    <canvas
      ref={canvas}
      width={size}
      height={size}
      className="tm-icon-canvas"
      {...(label ? { role: 'img', 'aria-label': label } : { 'aria-hidden': true })}
    />
  )
}
