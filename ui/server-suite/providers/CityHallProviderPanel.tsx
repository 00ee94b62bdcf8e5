/*
 * Lets the user name City Hall's folder, have the host check it, copy creations into its Content
 * To Deploy folder and start the program. All of these values live in the shared profile editing
 * object that the page passes in, so the panel keeps no state of its own. A check can change what
 * is shown here in two ways: it may fill in an empty Content To Deploy field, and it may supply
 * the executable path that makes the launch button appear. Staging and launching each end in a
 * toast, and a successful staging also leaves a notice.
 */
import { FolderInput, Rocket, ShieldCheck } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { OnlyYoursNotice } from '../tools/OnlyYoursNotice.tsx'
import { type DeploymentProfile, PROVIDER_LABELS } from './deploymentProfile.ts'
import { ProfilePathField } from './ProfilePathField.tsx'
import { ProviderScanButton } from './ProviderScanButton.tsx'
import type { ProfileEditing } from './useDeploymentProfile.ts'
import { ValidationAnswer } from './ValidationAnswer.tsx'

/**
 * Each key must match a name in the evidence object that the host's check returns, since the rows
 * look their hits up by it. The second part is merely the label.
 */
const EVIDENCE = [
  ['executable', 'CityHall.exe'],
  ['config', 'coh-binning-automator.config.json'],
] as const

/**
 * Uses the Custom Creations folder as the source, a field that is edited in the Manual panel and
 * not here. That is why the message names the other tab.
 */
async function stage({ profile, stageToCityHall }: ProfileEditing) {
  // Stops before the host is asked, because without a source there is nothing to copy. The message
  // depends on the second folder: with Content To Deploy filled in it asks for the source alone,
  // otherwise for both.
  if (!profile.manual.creationsRoot) {
    toast.error(
      profile.cityHall.contentToDeploy
        ? 'Set the Custom Creations folder (Manual tab) as the staging source.'
        : 'Set Custom Creations source and Content To Deploy first.',
    )
    return
  }
  // Without the desktop app this still resolves, with ok false and an error text, so the same
  // toast covers that case.
  const answer = await stageToCityHall()
  if (answer.ok) toast.success(answer.message)
  else toast.error(answer.error || 'Staging failed.')
}

/**
 * Takes the path as an argument because it comes from the host's check and isn't part of the
 * profile.
 */
async function launch({ launchCityHall }: ProfileEditing, executable: string) {
  const answer = await launchCityHall(executable)
  if (answer.ok) toast.success(answer.message)
  else toast.error(answer.error || 'Launch failed.')
}

export function CityHallProviderPanel({ editing }: { editing: ProfileEditing }) {
  const { profile, update, busy, cityHallValidation, stagingResult, validateCityHall } = editing
  const { folder, contentToDeploy } = profile.cityHall
  // Merges into the profile as it is at that moment, so change({ folder }) keeps contentToDeploy
  // and the other providers' folders.
  const change = (changes: Partial<DeploymentProfile['cityHall']>) =>
    update(current => ({ ...current, cityHall: { ...current.cityHall, ...changes } }))
  // Needs both a launchable verdict and a path in the evidence. If either is lacking the value is
  // falsy and the launch button isn't rendered. A check that isn't ok can still be launchable.
  const executable = cityHallValidation?.launchable && cityHallValidation.evidence?.executable?.path

  return (
    <SuitePanel
      title={PROVIDER_LABELS.cityHall}
      description="City Hall automates binning and deployment. Tessmark stages your Custom Creations into its Content To Deploy folder, then you run City Hall."
    >
      <ProfilePathField
        editing={editing}
        label="City Hall Folder"
        placeholder="Folder containing CityHall.exe"
        value={folder}
        onChange={picked => change({ folder: picked })}
      />
      <div className="tm-row">
        <WorkButton
          icon={ShieldCheck}
          working={busy === 'validate-city-hall'}
          disabled={!folder}
          onClick={() => void validateCityHall(folder)}
        >
          Validate
        </WorkButton>
        <ProviderScanButton editing={editing} kind="cityHall" onFound={found => change({ folder: found })} />
      </div>
      {cityHallValidation && <ValidationAnswer validation={cityHallValidation} evidence={EVIDENCE} />}
      <ProfilePathField
        editing={editing}
        label="Content To Deploy Folder"
        placeholder="Auto-filled from config when detected"
        value={contentToDeploy}
        onChange={picked => change({ contentToDeploy: picked })}
      />
      <OnlyYoursNotice />
      <div className="tm-row">
        <WorkButton icon={FolderInput} working={busy === 'stage'} onClick={() => void stage(editing)}>
          Stage Custom Creations
        </WorkButton>
        {executable && (
          <Button onClick={() => void launch(editing, executable)}>
            <Rocket aria-hidden />
            Launch City Hall
          </Button>
        )}
      </div>
      {stagingResult?.ok && <Notice tone="success">{stagingResult.message}</Notice>}
      <WhatThisDoes title="No automatic binning from Tessmark">
        City Hall has no command-line mode, so Tessmark stages files and you press "Run Complete Workflow" in City Hall.
        Existing staged copies are quarantined with a timestamp, never overwritten.
      </WhatThisDoes>
    </SuitePanel>
  )
}
