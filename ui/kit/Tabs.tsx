/*
 * Radix tabs with the kit's classes; state and keyboard handling stay with Radix. Each wrapper
 * takes `className` out of the props first, since the later spread would otherwise replace the
 * joined class.
 */
import { Tabs as Radix } from 'radix-ui'
import type { ComponentProps } from 'react'
import { classes } from './classes.ts'

export const Tabs = Radix.Root

export const TabsList = ({ className, ...rest }: ComponentProps<typeof Radix.List>) => (
  <Radix.List className={classes('tm-tabs-list', className)} {...rest} />
)

export const TabsTrigger = ({ className, ...rest }: ComponentProps<typeof Radix.Trigger>) => (
  <Radix.Trigger className={classes('tm-tab', className)} {...rest} />
)

export const TabsContent = ({ className, ...rest }: ComponentProps<typeof Radix.Content>) => (
  <Radix.Content className={classes('tm-tab-panel', className)} {...rest} />
)
