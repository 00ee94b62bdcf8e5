/** Joins a control's class with those that the page adds. The page's utility classes override the control's style. */
export const classes = (...names: (string | false | undefined)[]) => names.filter(Boolean).join(' ')
