/** A control's own class, and whatever the page adds to it: utilities of the page win over the control's style. */
export const classes = (...names: (string | false | undefined)[]) => names.filter(Boolean).join(' ')
