/*
 * Shows two buttons, of which the one for the current view is pressed. The state lives with the
 * caller: isExpert comes in, and a click on the other button asks for the change.
 */
import { GraduationCap, type LucideIcon, Wrench } from 'lucide-react'
import { classes } from '../classes.ts'

interface CreationModeToggleProps {
  isExpert: boolean
  onToggle: () => void
}

export const CreationModeToggle = ({ isExpert, onToggle }: CreationModeToggleProps) => (
  <div className="tm-mode">
    <div role="group" aria-label="Form view">
      <Segment icon={GraduationCap} label="Beginner" isActive={!isExpert} tone="text-success" onToggle={onToggle} />
      <Segment icon={Wrench} label="Expert" isActive={isExpert} tone="text-info" onToggle={onToggle} />
    </div>
    <p>{isExpert ? 'All fields visible' : 'Simplified view'}</p>
  </div>
)

interface SegmentProps {
  icon: LucideIcon
  label: string
  isActive: boolean
  tone: string
  onToggle: () => void
}

/**
 * The active segment has no click handler, because onToggle names no target and would switch away
 * from the view just clicked.
 */
const Segment = ({ icon: Icon, label, isActive, tone, onToggle }: SegmentProps) => (
  <button
    type="button"
    aria-pressed={isActive}
    className={classes(isActive && tone)}
    onClick={isActive ? undefined : onToggle}
  >
    <Icon aria-hidden />
    {label}
  </button>
)
