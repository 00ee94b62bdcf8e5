import { classes } from './classes.ts'

/** A grey placeholder for something that is loading. Set its size by `className`. */
export const Skeleton = ({ className = 'h-4 w-full' }: { className?: string }) => (
  <div aria-hidden className={classes('tm-skeleton', className)} />
)
