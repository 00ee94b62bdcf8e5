/*
 * Edits the folders for binning directly and asks the host to check the bin folder. Typing,
 * browsing and scanning all end in the same update of the shared profile. A scan fills in the bin
 * folder without checking it, so the user still has to press the validate button. The answer then
 * appears as a status with one row for each piece of evidence.
 */
import { ShieldCheck } from 'lucide-react'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { type DeploymentProfile, PROVIDER_LABELS } from './deploymentProfile.ts'
import { ProfilePathField } from './ProfilePathField.tsx'
import { ProviderScanButton } from './ProviderScanButton.tsx'
import type { ProfileEditing } from './useDeploymentProfile.ts'
import { ValidationAnswer } from './ValidationAnswer.tsx'

/**
 * The keys are looked up in the evidence of the host's answer, and the rows appear in this order.
 * A key that the host doesn't report would be shown as missing.
 */
const EVIDENCE = [
  ['serverBinner', 'Server binner (MapServer)'],
  ['clientBinner', 'Client binner (Ouroboros)'],
  ['localData', 'localdata'],
  ['serverData', 'serverdata'],
] as const

/**
 * The two deploy roots are optional and have no check of their own here. They are still sent along
 * with the bin folder's check, as part of the list of the profile's roots.
 */
export function DirectBinPanel({ editing }: { editing: ProfileEditing }) {
  // The validation comes from the shared editing object, so the last answer is still there when
  // the user goes to another provider and comes back.
  const { profile, update, busy, directBinValidation, validateDirectBin } = editing
  // These are the texts as typed. They are trimmed on saving, not on validating, so the check gets
  // exactly what the field holds.
  const { binFolder, clientDeployRoot, serverDeployRoot } = profile.directBin
  // Accepts just the fields that change: change({ binFolder: 'D:\\bin' }) leaves both deploy roots
  // as they were. The updater form builds on the latest profile, not on the one from this render.
  const change = (changes: Partial<DeploymentProfile['directBin']>) =>
    update(current => ({ ...current, directBin: { ...current.directBin, ...changes } }))

  return (
    <SuitePanel
      title={PROVIDER_LABELS.directBin}
      description="Select the real bin folder directly. Any folder name/layout is accepted as long as it contains the binner executables, localdata, and serverdata."
    >
      <ProfilePathField
        editing={editing}
        label="Bin Folder"
        placeholder="e.g. ...\i2401-bin-server\bin (any name)"
        value={binFolder}
        onChange={folder => change({ binFolder: folder })}
      />
      <div className="tm-row">
        <WorkButton
          icon={ShieldCheck}
          working={busy === 'validate-direct-bin'}
          disabled={!binFolder}
          onClick={() => void validateDirectBin(binFolder)}
        >
          Validate / Preflight
        </WorkButton>
        <ProviderScanButton editing={editing} kind="bin" onFound={folder => change({ binFolder: folder })} />
      </div>
      {directBinValidation && <ValidationAnswer validation={directBinValidation} evidence={EVIDENCE} />}
      <div className="form-grid">
        <ProfilePathField
          editing={editing}
          label="Client Deploy Root (optional)"
          placeholder="Where binned client files are deployed"
          value={clientDeployRoot}
          onChange={folder => change({ clientDeployRoot: folder })}
        />
        <ProfilePathField
          editing={editing}
          label="Server Deploy Root (optional)"
          placeholder="Where binned server files are deployed"
          value={serverDeployRoot}
          onChange={folder => change({ serverDeployRoot: folder })}
        />
      </div>
      <WhatThisDoes title="Safety">
        Preflight only reads the folder; it never writes. Deploy steps back up live files before replacing them and
        never overwrite without confirmation.
      </WhatThisDoes>
    </SuitePanel>
  )
}
