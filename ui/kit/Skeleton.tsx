import { classes } from './classes.ts'

/** Holds the place of something that is being read. Give it a size by `className`. */
export const Skeleton = ({ className = 'h-4 w-full' }: { className?: string }) => (
  <div aria-hidden className={classes('tm-skeleton', className)} />
)
