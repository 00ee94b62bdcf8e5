interface IdleDismissOptions {
  delay?: number
  onDismiss: () => void
}

/** Calls `onDismiss` when the timer has not been restarted for a while. */
export function createIdleDismissTimer({ delay = 3000, onDismiss }: IdleDismissOptions) {
  let countdown: ReturnType<typeof setTimeout> | undefined

  const stop = () => {
    clearTimeout(countdown)
    countdown = undefined
  }
  const restart = () => {
    stop()
    countdown = setTimeout(() => {
      countdown = undefined
      onDismiss()
    }, delay)
  }
  return { restart, stop, isRunning: () => countdown !== undefined }
}
