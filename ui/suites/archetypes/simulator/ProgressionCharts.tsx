/*
 * Draws the points of a progression as a line chart, a bar chart and a table that can be folded
 * out. The three read the same array, so a change of the archetype reaches them together, while a
 * change of the level only moves the marker in the line chart. Grid, level axis and tooltip are
 * defined once and placed in both charts, which keeps their look and their scale of levels alike.
 */
import {
  Bar,
  BarChart,
  CartesianGrid,
  Legend,
  Line,
  LineChart,
  ReferenceLine,
  ResponsiveContainer,
  Tooltip,
  XAxis,
  YAxis,
} from 'recharts'
import { Panel } from '#ui/kit/Panel.tsx'
import { textOf } from '#ui/records/looseValue.ts'
import type { ProgressionPoint } from './progression.ts'

interface ProgressionChartsProps {
  progression: readonly ProgressionPoint[]
  /**
   * Placed as a vertical line in the growth chart. The marker names the left axis because both
   * value axes there have ids of their own, so no default axis exists for it to attach to.
   */
  currentLevel: number
}

/**
 * Each field must be a key of ProgressionPoint, and each axis must match the id of a value axis in
 * the chart. With both scales at 1, damage ends at 50 and defense at 20, which would lie almost
 * flat beside hit points of 500 on a shared axis.
 */
const LINES = [
  { field: 'hp', name: 'HP', axis: 'left', colour: 'var(--success)' },
  { field: 'damage', name: 'Damage', axis: 'right', colour: 'var(--danger)' },
  { field: 'defense', name: 'Defense', axis: 'right', colour: 'var(--info)' },
] as const

const AXIS = { stroke: 'var(--control)', tick: { fill: 'var(--muted)', fontSize: 12 } }

const GRID = <CartesianGrid strokeDasharray="3 3" stroke="var(--line)" />

/**
 * The ticks are given by hand so that the first level is labelled too, and an interval of 0 keeps
 * labels from being skipped when space is short.
 */
const LEVEL_AXIS = <XAxis dataKey="level" ticks={[1, 10, 20, 30, 40, 50]} interval={0} {...AXIS} />

/**
 * The cursor is a line in the line chart and a rectangle in the bar chart, so it needs both a
 * stroke and a fill.
 */
const TOOLTIP = (
  <Tooltip
    isAnimationActive={false}
    labelFormatter={(level: unknown) => `Level ${textOf(level)}`}
    cursor={{ fill: 'var(--line)', stroke: 'var(--control)' }}
    contentStyle={{ background: 'var(--raised)', border: '1px solid var(--control)', borderRadius: 8 }}
  />
)

/** Charts of a character's values by level, with the current level marked. Hit points have a scale of their own. */
export const ProgressionCharts = ({ progression, currentLevel }: ProgressionChartsProps) => (
  <>
    <Panel className="grid gap-3">
      <h2 className="text-lg font-semibold">Stat Growth</h2>
      <ResponsiveContainer width="100%" height={300}>
        <LineChart data={[...progression]}>
          {GRID}
          {LEVEL_AXIS}
          <YAxis yAxisId="left" {...AXIS} />
          <YAxis yAxisId="right" orientation="right" {...AXIS} />
          {TOOLTIP}
          <Legend itemSorter={null} />
          <ReferenceLine yAxisId="left" x={currentLevel} stroke="var(--accent)" />
          {LINES.map(({ field, name, axis, colour }) => (
            <Line
              key={field}
              type="monotone"
              dataKey={field}
              name={name}
              yAxisId={axis}
              stroke={colour}
              strokeWidth={2}
              dot={false}
              isAnimationActive={false}
            />
          ))}
        </LineChart>
      </ResponsiveContainer>
      <ProgressionTable progression={progression} />
    </Panel>
    <Panel className="grid gap-3">
      <h2 className="text-lg font-semibold">Power Slots</h2>
      <ResponsiveContainer width="100%" height={250}>
        <BarChart data={[...progression]}>
          {GRID}
          {LEVEL_AXIS}
          <YAxis {...AXIS} />
          {TOOLTIP}
          <Legend />
          <Bar dataKey="powerSlots" name="Available Slots" fill="var(--accent)" isAnimationActive={false} />
        </BarChart>
      </ResponsiveContainer>
    </Panel>
  </>
)

/**
 * Gives the line and bar values as text for readers who can't use the charts. The scrolling box
 * takes the focus so that it can be scrolled by keyboard. Damage and defense are padded to two
 * decimals, so 13.5 reads 13.50, while hit points and slots are whole numbers already.
 */
const ProgressionTable = ({ progression }: { progression: readonly ProgressionPoint[] }) => (
  <details>
    <summary className="cursor-pointer text-sm text-muted">The same as a table</summary>
    <div className="mt-2 max-h-72 overflow-auto" tabIndex={0}>
      <table className="tm-progression">
        <thead>
          <tr>
            {['Level', 'HP', 'Damage', 'Defense', 'Power Slots'].map(title => (
              <th key={title} scope="col">
                {title}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {progression.map(({ level, hp, damage, defense, powerSlots }) => (
            <tr key={level}>
              <th scope="row">{level}</th>
              <td>{hp}</td>
              <td>{damage.toFixed(2)}</td>
              <td>{defense.toFixed(2)}</td>
              <td>{powerSlots}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  </details>
)
