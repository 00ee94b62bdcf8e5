import type { ChainStageKind } from './templateGallery.ts'

/** The hue of each kind of stage in texts. The diagram has colours of its own. */
export const STAGE_KIND_HUES: Readonly<Record<ChainStageKind, number | undefined>> = {
  builder: 75,
  meter: 260,
  mode: 300,
  click: 150,
  dampen: undefined,
  buff: 50,
  aura: 185,
  counter: 215,
  injection: 15,
  marker: 310,
  passive: 145,
  status: 235,
}
