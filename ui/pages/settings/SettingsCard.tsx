/*
 * Lays out one group of settings as a panel with an icon, a heading and an optional line of text,
 * followed by whatever the caller passes in. Neither component holds state, so the controls and
 * their values belong to the caller.
 */
import type { LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Panel } from '#ui/kit/Panel.tsx'

interface SettingsCardProps {
  title: string
  /**
   * Without it, or with an empty string, no paragraph is rendered under the title.
   */
  description?: string
  icon: LucideIcon
  children: ReactNode
}

/**
 * `icon` is renamed to `Icon` because JSX takes a lowercase tag for a plain HTML element.
 */
export const SettingsCard = ({ title, description, icon: Icon, children }: SettingsCardProps) => (
  <Panel>
    <section aria-label={title} className="grid gap-5">
      <header className="flex gap-3">
        <Icon aria-hidden className="mt-1 size-5 shrink-0 text-accent" />
        <div>
          <h2 className="text-xl font-semibold">{title}</h2>
          {description && <p className="text-muted">{description}</p>}
        </div>
      </header>
      {children}
    </section>
  </Panel>
)

/** A row with the title and text of a setting on the left, and its control on the right. */
export const SettingsRow = ({ title, text, children }: { title: string; text: string; children: ReactNode }) => (
  <div className="flex flex-wrap items-center justify-between gap-x-8 gap-y-2 border-t border-line pt-4">
    <div className="min-w-0 flex-1 basis-72">
      <p className="font-medium">{title}</p>
      <p className="text-sm text-muted">{text}</p>
    </div>
    {children}
  </div>
)
