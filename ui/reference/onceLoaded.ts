/** Loads something for as long as the page is open. A load that failed is tried again. */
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
