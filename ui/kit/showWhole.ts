/** Use it as a ref: scrolls an element into view when it appears. */
export const showWhole = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' })
