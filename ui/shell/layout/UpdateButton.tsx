/*
 * Shows the state of the program's updater as one button whose click does the next sensible step.
 * The host's status, from useUpdater, picks the label, the icon and the action. Once the user
 * confirms the restart, a local flag takes over the display until the host answers.
 */
import { lazy, Suspense, useState } from 'react'
import { INSTALLING_DISPLAY, displayOfStatus } from './updateStatus.ts'
import { useUpdater } from './useUpdater.ts'

// Loaded when it is first shown, because it is rarely needed.
const ConfirmDialog = lazy(async () => ({ default: (await import('#ui/kit/dialogs/ConfirmDialog.tsx')).ConfirmDialog }))

/**
 * The keys must cover every tone that updateStatus.ts can give, because the class name is looked
 * up here by tone.
 */
const TONES = { neutral: 'text-muted', calm: 'text-success', attention: 'text-warning' }

/** Ignores the answer of a call, because the host reports the result as its next status. */
const ignoreAnswer = (answer: Promise<unknown>) => {
  // The click handlers don't await these calls, so a rejection that wasn't caught here would go
  // unhandled.
  answer.catch(error => console.error('The updater did not answer:', error))
}

export function UpdateButton() {
  const { updater, state } = useUpdater()
  const [isAsking, setAsking] = useState(false)
  const [isInstalling, setInstalling] = useState(false)
  // Stays below the hooks, because React needs the same hooks to run on each render. An undefined
  // state means that the host hasn't answered yet.
  if (!updater || !state || state.status === 'unconfigured') return null

  const { label, icon: Icon, spins, tone } = isInstalling ? INSTALLING_DISPLAY : displayOfStatus(state.status)
  const act = () => {
    // Downloading starts at once, but installing restarts the program, so it has to be confirmed
    // first. Any status other than 'downloaded' and 'available' asks for a new check.
    if (state.status === 'downloaded') setAsking(true)
    else ignoreAnswer(state.status === 'available' ? updater.download() : updater.check())
  }
  const install = async () => {
    // Set before the call, so that the button is disabled while the host works. An answer whose ok
    // is false enables it again and brings back the host's status.
    setInstalling(true)
    // If that worked, the program closes soon, so the button keeps saying "Installing".
    setInstalling((await updater.install()).ok)
  }

  return (
    <>
      {state.status === 'downloading' && state.progress && (
        <progress
          className="tm-progress hidden w-20 sm:block"
          max={100}
          value={state.progress.percent}
          aria-label="Download of the update"
        />
      )}
      <button
        type="button"
        className={`tm-button ${TONES[tone]}`}
        data-variant="quiet"
        data-size="small"
        title={isInstalling ? label : state.message || label}
        aria-label={label}
        onClick={act}
        disabled={isInstalling}
      >
        <Icon aria-hidden className={spins && 'animate-spin'} />
        <span className="hidden xl:inline">{label}</span>
      </button>
      {isAsking && (
        <Suspense>
          <ConfirmDialog
            open
            title="Restart to update"
            description={`Install ${state.version ? `update ${state.version}` : 'the update'} now? The app will restart.`}
            confirmLabel="Install and restart"
            onConfirm={() => ignoreAnswer(install())}
            onClose={() => setAsking(false)}
          />
        </Suspense>
      )}
    </>
  )
}
