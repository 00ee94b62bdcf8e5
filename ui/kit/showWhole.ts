/** As a ref: scrolls until what has just appeared is in sight. */
export const showWhole = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' })
