/*
 * Shows the three ways to deploy as toggle buttons, and below them the panel of the chosen one.
 * The page calls the profile hook once and hands the same editing object to whichever panel is
 * open, so edits survive a switch between providers. Choosing a provider and editing folders
 * change the state in memory; the save button writes the whole profile, with the folders of the
 * providers that aren't chosen. Without the launcher bridge the page still works for typing paths
 * and saving them.
 */
import { useMutation } from '@tanstack/react-query'
import { Save } from 'lucide-react'
import type { ComponentType } from 'react'
import { Link } from 'react-router'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { localTime } from '#ui/kit/localTime.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { hasLauncherBridge } from '../folders/launcherApi.ts'
import { SuitePage } from '../SuitePage.tsx'
import { CityHallProviderPanel } from './CityHallProviderPanel.tsx'
import type { DeployProvider } from './deploymentProfile.ts'
import { DirectBinPanel } from './DirectBinPanel.tsx'
import { ManualExportPanel } from './ManualExportPanel.tsx'
import { type ProfileEditing, useDeploymentProfile } from './useDeploymentProfile.ts'

/**
 * Ties a provider to its button and its panel. The key is the value that is stored as
 * activeProvider, so it must be one of the DeployProvider values.
 */
interface ProviderCard {
  key: DeployProvider
  label: string
  rank: string
  /**
   * Each panel takes nothing but the editing object, which lets the page render any of them
   * without knowing which it is.
   */
  Panel: ComponentType<{ editing: ProfileEditing }>
}

/**
 * The order here is the order of the buttons. With a key missing from this list, a profile that
 * has that provider active would show no pressed button and no panel.
 */
const PROVIDER_CARDS: readonly ProviderCard[] = [
  { key: 'cityHall', label: 'City Hall', rank: 'Recommended', Panel: CityHallProviderPanel },
  { key: 'directBin', label: 'Direct Bin Server', rank: 'Advanced', Panel: DirectBinPanel },
  { key: 'manual', label: 'Manual Export', rank: 'Safe fallback', Panel: ManualExportPanel },
]

/** The page where the user chooses how creations reach a server. */
export function DeploymentSetup() {
  // Held here and not in the panels, because a panel is unmounted when another provider is chosen.
  // What a panel's children keep for themselves, such as the folder that the scan button
  // remembers, is lost then.
  const editing = useDeploymentProfile()
  const { profile, setActiveProvider, save, lastSavedAt } = editing
  // Reports the outcome of the save as a toast. The profile is written synchronously, and no
  // server takes part.
  const saving = useMutation({
    // The async wrapper turns an exception from save into a rejected promise, which brings it to
    // onError with its message.
    mutationFn: async () => save(),
    onSuccess: () => toast.success('Deployment profile saved.'),
    onError: error => toast.error(`Deployment profile not saved: ${error.message}`),
  })

  // Before the first save lastSavedAt is an empty string, so no time is shown beside the button.
  return (
    <SuitePage
      title="Deployment Setup"
      subtitle="Choose how Tessmark deploys your Custom Creations. Paths are validated by evidence, so any folder layout works."
    >
      {!hasLauncherBridge() && (
        <Notice tone="warning">
          Scanning, browsing, validation, and staging require the Tessmark desktop app. You can still enter paths
          manually here.
        </Notice>
      )}
      <div role="group" aria-label="Deployment provider" className="grid gap-3 sm:grid-cols-3">
        {PROVIDER_CARDS.map(({ key, label, rank }) => (
          <button
            key={key}
            type="button"
            aria-pressed={key === profile.activeProvider}
            className="grid gap-0.5 rounded-xl border border-line bg-surface p-4 text-left hover:border-accent aria-pressed:border-accent aria-pressed:bg-[color-mix(in_oklab,var(--surface),var(--accent)_16%)]"
            onClick={() => setActiveProvider(key)}
          >
            <strong className="font-semibold">{label}</strong>
            <span className="text-sm text-muted">{rank}</span>
          </button>
        ))}
      </div>
      <Notice tone="info">
        <p>
          Deploy Content doesn't use these folders. It uses those of{' '}
          <Link to={pagePath('LauncherSetup')}>Launcher Setup</Link>.
        </p>
      </Notice>
      {PROVIDER_CARDS.map(({ key, Panel }) => key === profile.activeProvider && <Panel key={key} editing={editing} />)}
      <div className="tm-row">
        <Button variant="primary" onClick={() => saving.mutate()}>
          <Save aria-hidden />
          Save Profile
        </Button>
        {lastSavedAt && <p className="text-sm text-muted">Saved {localTime(lastSavedAt)}</p>}
      </div>
    </SuitePage>
  )
}
