/*
 * Offers the two controls for the look, which report in different ways. The theme list stores and
 * announces its choice itself, and useLook hears that and sends the new value back down as a prop.
 * The surface toggle keeps nothing and just calls its parent.
 */
import { Moon, Palette, Sun } from 'lucide-react'
import { localStore } from '#ui/data/localStore.ts'
import { Select } from '#ui/kit/form/Select.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { announceTheme, THEME_KEY, THEME_OPTIONS, type ThemeId } from '#ui/kit/look/themes.ts'

function chooseTheme(theme: ThemeId) {
  localStore.tryWrite(THEME_KEY, theme)
  // The select is controlled by the theme prop, so without this announcement it would keep showing
  // the old theme.
  announceTheme(theme)
}

export const ThemeControl = ({ theme }: { theme: ThemeId }) => (
  <div className="relative shrink-0">
    <Palette aria-hidden className="pointer-events-none absolute top-2 left-2.5 size-4 text-accent" />
    <Select
      aria-label="Colour theme"
      className="w-auto pl-8"
      options={THEME_OPTIONS}
      value={theme}
      onChange={chooseTheme}
    />
  </div>
)

export const SurfaceToggle = ({ isDark, onToggle }: { isDark: boolean; onToggle: () => void }) => (
  <IconButton label={isDark ? 'Use light surfaces' : 'Use dark surfaces'} onClick={onToggle}>
    {isDark ? <Sun aria-hidden /> : <Moon aria-hidden />}
  </IconButton>
)
