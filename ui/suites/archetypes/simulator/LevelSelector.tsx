/*
 * Offers three controls for one number: a slider, single steps and quick jumps. They share one
 * callback, and the component holds no level of its own, so the display moves only when the parent
 * passes the new value back as the current level.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { Slider } from '#ui/kit/form/Slider.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'

interface LevelSelectorProps {
  currentLevel: number
  onLevelChange: (level: number) => void
  /**
   * Bounds the slider and the upward step. The quick buttons come from a fixed list that ends at
   * the default of 50.
   */
  maxLevel?: number
}

/**
 * The entry equal to the current level is drawn as pressed, so at level 20 one button stands out
 * and at level 23 none does.
 */
const QUICK_LEVELS = [1, 10, 20, 30, 40, 50]

/** A slider for the level at which the simulator shows the character. */
export const LevelSelector = ({ currentLevel, onLevelChange, maxLevel = 50 }: LevelSelectorProps) => (
  <Panel padding="sm" className="tm-level-selector grid gap-3">
    <Slider
      label={`Level ${currentLevel}`}
      name="Level"
      shown={`${currentLevel}/${maxLevel}`}
      value={currentLevel}
      min={1}
      max={maxLevel}
      onChange={onLevelChange}
    />
    <div className="flex items-center justify-between">
      <IconButton
        label="One level down"
        size="small"
        disabled={currentLevel <= 1}
        onClick={() => onLevelChange(Math.max(1, currentLevel - 1))}
      >
        <ChevronLeft aria-hidden />
      </IconButton>
      {QUICK_LEVELS.map(level => (
        <Button
          key={level}
          size="small"
          className="px-2"
          variant={level === currentLevel ? 'primary' : 'quiet'}
          aria-pressed={level === currentLevel}
          onClick={() => onLevelChange(level)}
        >
          {level}
        </Button>
      ))}
      <IconButton
        label="One level up"
        size="small"
        disabled={currentLevel >= maxLevel}
        onClick={() => onLevelChange(Math.min(maxLevel, currentLevel + 1))}
      >
        <ChevronRight aria-hidden />
      </IconButton>
    </div>
  </Panel>
)
