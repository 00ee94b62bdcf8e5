/*
 * Offers the switch for the advanced tools and the links to the diagnostics pages. Both cards
 * depend on one developer mode value from a shared hook, so a flip of the switch in the first card
 * also changes what the second one offers.
 */
import { Activity, Wrench } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { useDeveloperMode } from '#ui/kit/developerMode.tsx'
import { Switch } from '#ui/kit/form/Switch.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { SettingsCard, SettingsRow } from './SettingsCard.tsx'

const OpenDiagnostics = () => <ButtonLink to={pagePath('Diagnostics')}>Open Diagnostics</ButtonLink>
/**
 * Rendered only while developer mode is on. When it is off, the first card puts a disabled button
 * with the same words in its place, so the user sees what the switch unlocks, and the second card
 * leaves it out.
 */
const OpenConsole = () => <ButtonLink to={pagePath('DeveloperConsole')}>Open Diagnostics Console</ButtonLink>

/** Settings that only a developer build has. */
export function DeveloperCards() {
  // The switch has no state of its own: it shows this value and hands each change straight to the
  // setter.
  const { isDeveloperMode, setDeveloperMode } = useDeveloperMode()

  return (
    <>
      <SettingsCard
        icon={Wrench}
        title="Advanced Tools"
        description="Enable advanced creation, diagnostics, and low-level editing tools intended for experienced creators and server operators."
      >
        <SettingsRow
          title="Enable Advanced Tools"
          text="Diagnostics, parser internals, and low-level console tools are hidden when this is off."
        >
          <Switch aria-label="Enable Advanced Tools" checked={isDeveloperMode} onChange={setDeveloperMode} />
        </SettingsRow>
        <div className="flex flex-wrap gap-2">
          <OpenDiagnostics />
          {isDeveloperMode ? <OpenConsole /> : <Button disabled>Open Diagnostics Console</Button>}
        </div>
        {!isDeveloperMode && (
          <p className="text-sm text-muted">
            Diagnostics Console and advanced tools remain hidden until this setting is enabled.
          </p>
        )}
      </SettingsCard>
      <SettingsCard
        icon={Activity}
        title="Diagnostics"
        description="Runtime diagnostics for local storage checks and export health checks."
      >
        <div className="flex flex-wrap gap-2">
          <OpenDiagnostics />
          {isDeveloperMode && <OpenConsole />}
        </div>
      </SettingsCard>
    </>
  )
}
