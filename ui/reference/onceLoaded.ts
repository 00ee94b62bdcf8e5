/**
 * Makes a function that loads something only once, and then returns the same result. After a failure, the next call
 * tries again.
 */
export function onceLoaded<Input extends readonly unknown[], Loaded>(load: (...input: Input) => Promise<Loaded>) {
  let loaded: Promise<Loaded> | undefined
  return (...input: Input): Promise<Loaded> => {
    loaded ??= load(...input).catch((cause: unknown) => {
      loaded = undefined
      throw cause
    })
    return loaded
  }
}
