/** As a ref: scrolls until what has just appeared is in sight, or begins at the top where it is too long for that. */
export const showWhole = (element: HTMLElement | null) => element?.scrollIntoView({ block: 'nearest' })
