import { type KeyboardEvent, useId } from 'react'
import { classes } from '#ui/kit/classes.ts'
import type { ChainStage, ChainStageKind } from './templateGallery.ts'
import './mechanics.css'

/**
 * The colours of each kind of stage. They are the same on light and dark pages, so that a stage is recognised by its
 * colour.
 */
const CHAIN_STAGE_COLORS: Readonly<Record<ChainStageKind, readonly [fill: string, stroke: string, text: string]>> = {
  builder: ['#78350f', '#f59e0b', '#fcd34d'],
  meter: ['#1e3a8a', '#3b82f6', '#bfdbfe'],
  mode: ['#4c1d95', '#a855f7', '#e9d5ff'],
  click: ['#14532d', '#22c55e', '#bbf7d0'],
  dampen: ['#1f2937', '#64748b', '#cbd5e1'],
  buff: ['#7c2d12', '#f97316', '#fed7aa'],
  aura: ['#134e4a', '#14b8a6', '#99f6e4'],
  counter: ['#164e63', '#06b6d4', '#a5f3fc'],
  injection: ['#4c0519', '#f43f5e', '#fecdd3'],
  marker: ['#3b0764', '#c084fc', '#e9d5ff'],
  passive: ['#14532d', '#4ade80', '#bbf7d0'],
  status: ['#0c4a6e', '#38bdf8', '#bae6fd'],
}

const BOX = { width: 132, height: 40 }
const GAP = 30
const MARGIN = 8

/** The most boxes in a row. With more, they would be too small to read. */
const MOST_IN_ROW = 4

interface Place {
  x: number
  y: number
}

function layOut(count: number) {
  const rows = Math.ceil(count / MOST_IN_ROW)
  const columns = Math.ceil(count / rows)
  // The line from one row to the next runs around the boxes.
  const side = rows > 1 ? GAP : MARGIN
  return {
    width: 2 * side + columns * BOX.width + (columns - 1) * GAP,
    height: 2 * MARGIN + rows * BOX.height + (rows - 1) * GAP,
    places: Array.from({ length: count }, (_, index): Place => ({
      x: side + (index % columns) * (BOX.width + GAP),
      y: MARGIN + Math.floor(index / columns) * (BOX.height + GAP),
    })),
  }
}

/** An arrow to the next box: straight, or around the end of the row to the row below. */
function Arrow({ from, to }: { from: Place; to: Place }) {
  const middle = to.y + BOX.height / 2
  const line =
    from.y === to.y
      ? `M${to.x - 26} ${middle}H${to.x - 6}`
      : `M${from.x + BOX.width} ${from.y + BOX.height / 2}h14V${to.y - GAP / 2}H${to.x - 20}V${middle}H${to.x - 6}`
  return (
    <>
      <path d={line} className="tm-chain-line" />
      <path d={`M${to.x - 6} ${middle - 5}L${to.x} ${middle}L${to.x - 6} ${middle + 5}Z`} className="tm-chain-head" />
    </>
  )
}

interface ChainDiagramProps {
  stages: readonly ChainStage[]
  /** Describes a stage, for screen readers and for a tooltip. */
  describe?: (stage: ChainStage) => string
  /** Makes each stage a button. */
  onOpen?: (stage: ChainStage) => void
  /** For the small diagrams on cards: only colours, with the names in tooltips. */
  isSmall?: boolean
}

/** Draws the parts of a mechanic in their order. */
export function ChainDiagram({ stages, describe, onOpen, isSmall }: ChainDiagramProps) {
  const titleId = useId()
  if (stages.length === 0) return null
  const { width, height, places } = layOut(stages.length)
  return (
    <svg
      role={onOpen ? 'group' : 'img'}
      aria-labelledby={titleId}
      viewBox={`0 0 ${width} ${height}`}
      className={classes('tm-chain', isSmall && 'tm-chain-small')}
      style={{ maxWidth: width }}
    >
      <title id={titleId}>{`Power chain: ${stages.map(({ label }) => label).join(' then ')}`}</title>
      {places.map((to, index) => {
        const from = places[index - 1]
        return from && <Arrow key={index} from={from} to={to} />
      })}
      {stages.map((stage, index) => {
        const place = places[index]
        return place && <Stage key={stage.key} stage={stage} place={place} text={describe?.(stage)} onOpen={onOpen} />
      })}
    </svg>
  )
}

interface StageProps {
  stage: ChainStage
  place: Place
  text: string | undefined
  onOpen: ChainDiagramProps['onOpen']
}

function Stage({ stage, place: { x, y }, text, onOpen }: StageProps) {
  const [fill, stroke, ink] = CHAIN_STAGE_COLORS[stage.kind]
  const button = onOpen && {
    role: 'button',
    tabIndex: 0,
    'aria-label': [stage.label, text].filter(Boolean).join(': '),
    onClick: () => onOpen(stage),
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter' && event.key !== ' ') return
      event.preventDefault()
      onOpen(stage)
    },
  }
  return (
    <g {...button}>
      {text && <title>{text}</title>}
      <rect {...BOX} x={x} y={y} rx={8} fill={fill} stroke={stroke} strokeWidth={1.5} />
      <text x={x + BOX.width / 2} y={y + BOX.height / 2} fill={ink}>
        {stage.label}
      </text>
    </g>
  )
}
