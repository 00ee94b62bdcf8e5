interface IdleDismissOptions {
  delay?: number
  onDismiss: () => void
}

/** Puts away what nobody has touched for a while. */
export function createIdleDismissTimer({ delay = 3000, onDismiss }: IdleDismissOptions) {
  let countdown: ReturnType<typeof setTimeout> | undefined

  const stop = () => {
    clearTimeout(countdown)
    countdown = undefined
  }
  /** Starts the countdown anew. */
  const poke = () => {
    stop()
    countdown = setTimeout(() => {
      countdown = undefined
      onDismiss()
    }, delay)
  }
  return { poke, stop, isRunning: () => countdown !== undefined }
}
