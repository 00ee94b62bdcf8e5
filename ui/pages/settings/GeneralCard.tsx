/*
 * Lets the user choose the theme, the embers, the startup sound and the navigation style. Each
 * control reads its stored value when it mounts and keeps a copy in React state. A change is
 * stored, announced to the rest of the app where something must react at once, and confirmed by a
 * toast.
 */
import { SlidersHorizontal } from 'lucide-react'
import { useState } from 'react'
import { toast } from 'sonner'
import { localStore } from '#ui/data/localStore.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { showTheme } from '#ui/kit/look/documentLook.ts'
import {
  announceEmbers,
  EMBERS_KEY,
  getEmbersEnabled,
  getSplashSound,
  SPLASH_SOUND_KEY,
} from '#ui/kit/look/preferences.ts'
import {
  announceTheme,
  getStoredTheme,
  isThemeId,
  THEME_CHANGE_EVENT,
  THEME_KEY,
  THEME_OPTIONS,
  type ThemeId,
  THEMES,
} from '#ui/kit/look/themes.ts'
import {
  announceNavigationMode,
  getNavigationMode,
  NAVIGATION_MODE_OPTIONS,
  type NavigationMode,
  setNavigationMode,
} from '#ui/kit/navigationMode.ts'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'
import { SettingsCard, SettingsRow } from './SettingsCard.tsx'

/** Settings for look, sound and navigation. Each change is stored and applied at once. */
export const GeneralCard = () => (
  <SettingsCard
    icon={SlidersHorizontal}
    title="General"
    description="Look & feel, startup sound, and how you move around the app."
  >
    <ThemeChoice />
    <PreferenceSwitch
      title="Background embers"
      text="A lightweight, low-density ember field behind page content. Disable it for a completely still backdrop."
      storageKey={EMBERS_KEY}
      read={getEmbersEnabled}
      announce={announceEmbers}
    />
    <PreferenceSwitch
      title="Startup hammer sound"
      text="The short hammer strike that plays while Tessmark starts. Saved immediately and used on the next app start."
      storageKey={SPLASH_SOUND_KEY}
      read={getSplashSound}
    />
    <NavigationChoice />
  </SettingsCard>
)

function ThemeChoice() {
  const [theme, setTheme] = useState(getStoredTheme)
  // The theme can also be changed elsewhere, so the select follows the announcements. The check
  // keeps a detail that is no known theme out of the state.
  useAnnouncement(THEME_CHANGE_EVENT, detail => {
    if (isThemeId(detail.theme)) setTheme(detail.theme)
  })

  // This doesn't set the state itself: the select moves on because the listener above hears the
  // announcement. Without announceTheme, the page would change its look while the select kept the
  // old value.
  const choose = (chosen: ThemeId) => {
    localStore.tryWrite(THEME_KEY, chosen)
    showTheme(chosen)
    announceTheme(chosen)
    toast.success(`${THEMES[chosen].label} applied.`)
  }

  return (
    <Field
      label="Colour Theme"
      note="Updates accent colour, artwork, focus states, panels, controls, and navigation together."
    >
      <Select className="max-w-md" value={theme} options={THEME_OPTIONS} onChange={choose} />
    </Field>
  )
}

interface PreferenceSwitchProps {
  title: string
  text: string
  storageKey: string
  /**
   * Passed to useState as it is, so it runs once on mount and not on every render.
   */
  read: () => boolean
  /** Tells other parts of the page about a change. */
  announce?: (enabled: boolean) => void
}

/**
 * Serves any preference that is on or off. The startup sound passes no announce, because its new
 * value matters only at the next start.
 */
function PreferenceSwitch({ title, text, storageKey, read, announce }: PreferenceSwitchProps) {
  const [isOn, setOn] = useState(read)
  const change = (enabled: boolean) => {
    setOn(enabled)
    // Stored as the text "true" or "false", so the read function that goes with the key has to
    // understand these words.
    localStore.tryWrite(storageKey, String(enabled))
    announce?.(enabled)
    toast.success(`${title} ${enabled ? 'enabled' : 'disabled'}.`)
  }

  return (
    <SettingsRow title={title} text={text}>
      <Switch aria-label={`Enable ${title.toLowerCase()}`} checked={isOn} onChange={change} />
    </SettingsRow>
  )
}

function NavigationChoice() {
  const [mode, setMode] = useState(getNavigationMode)
  const choose = (chosen: NavigationMode) => {
    // The setter returns the mode that is now in force. The state, the announcement and the toast
    // all use that and not the chosen one, so they can't disagree with each other.
    const stored = setNavigationMode(chosen)
    setMode(stored)
    announceNavigationMode(stored)
    toast.success(
      stored === 'button'
        ? 'Menu button navigation enabled.'
        : 'Sliding panel navigation enabled — hover the left edge.',
    )
  }

  return (
    <SettingsRow
      title="Navigation style"
      text="Pick the sliding panel that opens when you hover the left edge, or the classic three-lines menu button."
    >
      <Select
        aria-label="Navigation style"
        className="w-72"
        value={mode}
        options={NAVIGATION_MODE_OPTIONS}
        onChange={choose}
      />
    </SettingsRow>
  )
}
