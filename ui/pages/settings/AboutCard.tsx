/*
 * Shows what the app calls itself and which version is running, with values that come from the
 * shared identity constants. The brand header stands above a table of labels and values, and a
 * note on local data closes the card.
 */
import { Info } from 'lucide-react'
import {
  APP_DESCRIPTION,
  APP_ID,
  APP_NAME,
  APP_PACKAGE_NAME,
  APP_RELEASE_LABEL,
  APP_SUBTITLE,
  APP_VERSION,
} from '#ui/kit/appIdentity.ts'
import { BrandHeader } from '#ui/kit/BrandHeader.tsx'
import { SettingsCard } from './SettingsCard.tsx'

/**
 * The rows appear in this order, and each label is also the React key of its row, so no two may be
 * the same.
 */
const IDENTITY: readonly (readonly [label: string, value: string])[] = [
  ['App Name', APP_NAME],
  ['Subtitle', APP_SUBTITLE],
  ['Version', `${APP_RELEASE_LABEL} Version: ${APP_VERSION}`],
  ['Mode', 'Local Desktop Mode'],
  ['Package', APP_PACKAGE_NAME],
  ['App ID', APP_ID],
]

/**
 * The wrapper of each row has the class "contents" and so makes no box of its own. That lets the
 * label and the value fall into the two columns of the grid.
 */
export const AboutCard = () => (
  <SettingsCard
    icon={Info}
    title={`About ${APP_NAME}`}
    description="Identity and build information for this local app instance."
  >
    <BrandHeader
      size="section"
      title={APP_NAME}
      subtitle={APP_SUBTITLE}
      description={APP_DESCRIPTION}
      logoVariant="transparent"
    />
    <dl className="grid grid-cols-[8rem_1fr] gap-x-4 gap-y-2">
      {IDENTITY.map(([label, value]) => (
        <div key={label} className="contents">
          <dt className="text-muted">{label}</dt>
          <dd>{value}</dd>
        </div>
      ))}
    </dl>
    <p className="rounded-lg border border-line bg-sunken p-3 text-sm text-muted">
      Your projects, preferences, and issue reports stay on this device. {APP_NAME} only connects to GitHub to check for
      and download app updates; it does not upload your content or reports automatically.
    </p>
  </SettingsCard>
)
