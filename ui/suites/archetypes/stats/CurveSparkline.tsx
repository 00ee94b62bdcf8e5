import { curvePoints, HEIGHT, WIDTH } from './curvePoints.ts'

interface CurveSparklineProps {
  baseCurve: readonly number[]
  effectiveCurve: readonly number[]
  overridden: boolean
}

/** A small chart of a value by level, together with the curve of the base class. */
export function CurveSparkline({ baseCurve, effectiveCurve, overridden }: CurveSparklineProps) {
  const [base, effective] = curvePoints(baseCurve, effectiveCurve)
  return (
    <svg
      role="img"
      aria-label="Per-level curve sparkline"
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      preserveAspectRatio="none"
      className="tm-curve"
    >
      {base && <polyline points={base} data-line="base" />}
      {effective && <polyline points={effective} data-line={overridden ? 'changed' : 'inherited'} />}
    </svg>
  )
}
