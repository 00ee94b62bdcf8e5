interface IdleDismissOptions {
  delay?: number
  onDismiss: () => void
}

/** Calls `onDismiss` when the timer has not been poked for a while. */
export function createIdleDismissTimer({ delay = 3000, onDismiss }: IdleDismissOptions) {
  let countdown: ReturnType<typeof setTimeout> | undefined

  const stop = () => {
    clearTimeout(countdown)
    countdown = undefined
  }
  const poke = () => {
    stop()
    countdown = setTimeout(() => {
      countdown = undefined
      onDismiss()
    }, delay)
  }
  return { poke, stop, isRunning: () => countdown !== undefined }
}
