/*
 * Offers a single folder field, the one for exported creations, and needs no check by the host.
 */
import { Notice } from '#ui/kit/Notice.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import { PROVIDER_LABELS } from './deploymentProfile.ts'
import { ProfilePathField } from './ProfilePathField.tsx'
import type { ProfileEditing } from './useDeploymentProfile.ts'

/**
 * An edit replaces the whole manual object, which works because creationsRoot is its sole field; a
 * second field would have to be spread in as well. City Hall staging reads the same value as its
 * source, so a change here affects that panel too.
 */
export const ManualExportPanel = ({ editing }: { editing: ProfileEditing }) => (
  <SuitePanel
    title={PROVIDER_LABELS.manual}
    description="Export to Custom Creations only. No merge, bin, or deploy proof is run. Always available, even without City Hall or a bin server."
  >
    <ProfilePathField
      editing={editing}
      label="Custom Creations Folder"
      placeholder="Where Tessmark writes exported content"
      value={editing.profile.manual.creationsRoot}
      onChange={creationsRoot => editing.update(current => ({ ...current, manual: { creationsRoot } }))}
    />
    <Notice tone="info" title="Merge / bin / deploy proof not run">
      Manual export produces source-faithful files only. To prove the full chain, configure City Hall or a Direct Bin
      Server.
    </Notice>
  </SuitePanel>
)
