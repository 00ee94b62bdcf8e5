/*
 * Shows the settings form and keeps unsaved changes in two places: edited profile fields in
 * `edits`, and preferences next to a copy of what was last saved. Submitting writes both to the
 * storage, then empties the edits and moves the saved copy forward, which ends the loss warning.
 * Pictures and the tutorial switch don't wait for the button and take no part in this. A theme
 * that is announced while the form is open goes into both copies of the preferences.
 */
import { Bell, Check, GraduationCap, Palette, ShieldCheck, UserRound } from 'lucide-react'
import { useEffect, useState } from 'react'
import type { LocalUserProfile } from '#ui/data/localProfile.ts'
import { useAuth } from '#ui/data/session.tsx'
import { APP_NAME } from '#ui/kit/appIdentity.ts'
import { Button } from '#ui/kit/Button.tsx'
import { useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { Field } from '#ui/kit/form/Field.tsx'
import { RecordForm } from '#ui/kit/form/RecordForm.tsx'
import { Select } from '#ui/kit/form/Select.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { isThemeId, THEME_CHANGE_EVENT, THEME_OPTIONS } from '#ui/kit/look/themes.ts'
import { reportFailure, submitting } from '#ui/kit/reportFailure.ts'
import { useTutorial } from '#ui/kit/tutorial.tsx'
import { useAnnouncement } from '#ui/kit/useAnnouncement.ts'
import { SettingsCard, SettingsRow } from '../../settings/SettingsCard.tsx'
import { ProfilePictures } from './ProfilePictures.tsx'
import {
  ACCOUNT_ROWS,
  NOTIFICATION_SWITCHES,
  PROFILE_ROWS,
  type ProfileEdits,
  type ProfilePreferences,
  readPreferences,
  savePreferences,
  withEdits,
} from './profileSettings.ts'

const SAVED_NOTE_MS = 1500

/** The form for the profile and its preferences. */
export function ProfileSettingsPanel({ user }: { user: LocalUserProfile }) {
  const { updateCurrentUser } = useAuth()
  /** Only the fields that were changed since the last save. All others show the stored profile. */
  const [edits, setEdits] = useState<ProfileEdits>({})
  // What the preferences are compared with to find unsaved changes. The function is passed without
  // a call, so that the storage is read for the first render only.
  const [savedPreferences, setSavedPreferences] = useState(readPreferences)
  // Starts as the same object as the saved copy, so nothing counts as unsaved at first.
  const [preferences, setPreferences] = useState(savedPreferences)
  const [isSaved, setSaved] = useState(false)
  // A key in `edits` counts as a change whatever its value is. Preferences are compared by
  // content, because each change makes a new object: turning a switch off and on again leaves
  // nothing unsaved. The comparison as JSON needs the same order of keys, which the spread in
  // changePreferences keeps.
  useLossWarning(Object.keys(edits).length > 0 || JSON.stringify(preferences) !== JSON.stringify(savedPreferences))
  // Merges into the latest state, so two changes in a row don't undo each other.
  const changePreferences = (changes: Partial<ProfilePreferences>) => setPreferences(now => ({ ...now, ...changes }))
  // Shared by both record forms, so profile and account fields end up in the same `edits`. These
  // are spread last to cover the stored values.
  const form = { record: { ...user, ...edits }, onChange: setEdits, isExpert: true, issues: [], entityType: 'User' }

  useAnnouncement(THEME_CHANGE_EVENT, detail => {
    const { theme } = detail
    // An unknown theme is ignored, and the check narrows the type for the two updates below.
    if (!isThemeId(theme)) return
    changePreferences({ preferredTheme: theme })
    // The announced theme counts as saved already. If only the preferences changed, the loss
    // warning would appear without any change by the user. Other unsaved preferences stay unsaved.
    setSavedPreferences(now => ({ ...now, preferredTheme: theme }))
  })
  useEffect(() => {
    if (!isSaved) return
    const timer = setTimeout(() => setSaved(false), SAVED_NOTE_MS)
    // Also runs when the panel is left before the time is up, so the timer doesn't outlive it.
    return () => clearTimeout(timer)
  }, [isSaved])

  // Both writes come before the state changes. If one of them throws, the edits and the saved copy
  // stay as they were, so the input is still in the form and still counts as unsaved.
  const saveProfileSettings = reportFailure('Settings not saved', () => {
    // Only the changed fields are laid over the stored profile, so a picture that was stored in
    // the meantime is kept.
    updateCurrentUser(stored => withEdits(stored, edits))
    savePreferences(preferences)
    setSavedPreferences(preferences)
    // The form now shows the stored profile again. An e-mail field that was saved empty gets its
    // old address back.
    setEdits({})
    setSaved(true)
  })

  return (
    <form noValidate className="grid gap-4" onSubmit={submitting(saveProfileSettings)}>
      <SettingsCard icon={UserRound} title="Profile Customization">
        <ProfilePictures user={user} />
        <RecordForm rows={PROFILE_ROWS} {...form} />
      </SettingsCard>

      <SettingsCard icon={Palette} title="Theme Preferences">
        <Field label="Preferred Theme" note={`Choose how ${APP_NAME} looks to you`}>
          <Select
            className="max-w-md"
            value={preferences.preferredTheme}
            options={THEME_OPTIONS}
            onChange={preferredTheme => changePreferences({ preferredTheme })}
          />
        </Field>
      </SettingsCard>

      <TutorialCard />

      <SettingsCard icon={Bell} title="Notification Preferences">
        <p className="text-sm text-muted">These are kept for later: {APP_NAME} sends nothing yet.</p>
        {NOTIFICATION_SWITCHES.map(({ field, title, text }) => (
          <SettingsRow key={field} title={title} text={text}>
            <Switch
              aria-label={title}
              checked={preferences[field]}
              onChange={isOn => changePreferences({ [field]: isOn })}
            />
          </SettingsRow>
        ))}
      </SettingsCard>

      <SettingsCard icon={ShieldCheck} title="Privacy & Account">
        <RecordForm rows={ACCOUNT_ROWS} {...form} />
      </SettingsCard>

      <div className="flex items-center gap-3">
        <Button type="submit" variant="primary" size="large">
          Save Settings
        </Button>
        <p role="status" className="flex items-center gap-1 text-success">
          {isSaved && (
            <>
              <Check aria-hidden className="size-4" /> Settings saved successfully
            </>
          )}
        </p>
      </div>
    </form>
  )
}

/** Takes effect at once, without "Save Settings". */
function TutorialCard() {
  // The switch's state belongs to useTutorial, so it neither sets off the loss warning nor waits
  // for a submit.
  const { tutorialsEnabled, toggleTutorials } = useTutorial()
  return (
    <SettingsCard icon={GraduationCap} title="Learning & Tutorials">
      <SettingsRow title="Show In-App Tutorials" text="Display helpful hints and tips throughout the app">
        <Switch aria-label="Show In-App Tutorials" checked={tutorialsEnabled} onChange={toggleTutorials} />
      </SettingsRow>
    </SettingsCard>
  )
}
