/*
 * Runs a canvas animation that follows the size of the window. One loop moves and draws the embers
 * for as long as the canvas is mounted.
 */
import { useEffect, useRef } from 'react'
import { drawEmbers, type Ember, moveEmbers, newEmber, STARTING_EMBERS } from './embers.ts'
import { useCalmMotion } from './useCalmMotion.ts'

/** The embers that rise behind the page, unless they are off or the system asks for less motion. */
export function EmberField({ enabled = true }: { enabled?: boolean }) {
  const isCalm = useCalmMotion()
  return enabled && !isCalm ? <EmberCanvas /> : null
}

/**
 * A component of its own, so that switching the embers off unmounts it and thereby stops the loop.
 */
function EmberCanvas() {
  const canvas = useRef<HTMLCanvasElement>(null)
  useEffect(() => (canvas.current ? runEmbers(canvas.current) : undefined), [])
  return <canvas ref={canvas} aria-hidden className="tm-embers" />
}

/** Starts the animation and returns a function that stops it. */
function runEmbers(canvas: HTMLCanvasElement): (() => void) | undefined {
  const context = canvas.getContext('2d', { alpha: true })
  if (!context) return

  // Embers are placed in CSS pixels, while the canvas has more real ones: 1000 by 800 at a ratio
  // of 3 is capped at 2 and gives 2000 by 1600. Setting the width or height resets the transform,
  // so the scale is set afterwards.
  const size = () => {
    const field = { width: window.innerWidth, height: window.innerHeight }
    const scale = Math.min(window.devicePixelRatio || 1, 2)
    canvas.width = Math.floor(field.width * scale)
    canvas.height = Math.floor(field.height * scale)
    canvas.style.width = `${field.width}px`
    canvas.style.height = `${field.height}px`
    context.setTransform(scale, 0, 0, scale, 0, 0)
    return field
  }

  let field = size()
  const embers: Ember[] = Array.from({ length: STARTING_EMBERS }, () => newEmber(field, true))
  let last = performance.now()

  const drawFrame = (now: number) => {
    // Milliseconds become seconds: 16 gives 0.016. The first frame's time can lie before `last`,
    // hence the lower limit of 0.
    moveEmbers(embers, field, Math.max(0, now - last) / 1000)
    last = now
    drawEmbers(context, embers, field)
    frame = requestAnimationFrame(drawFrame)
  }
  let frame = requestAnimationFrame(drawFrame)

  const onResize = () => {
    field = size()
  }
  window.addEventListener('resize', onResize)
  return () => {
    window.removeEventListener('resize', onResize)
    cancelAnimationFrame(frame)
  }
}
