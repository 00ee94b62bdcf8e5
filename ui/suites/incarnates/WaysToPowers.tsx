import { Layers, Plus } from 'lucide-react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { pagePath } from '#ui/kit/pages.ts'

/** What there is to do with incarnate content beside the powers that are stored. */
export const WaysToPowers = () => (
  <>
    <ButtonLink to={pagePath('CreateIncarnatePower')} variant="primary">
      <Plus aria-hidden />
      Create Incarnate Power
    </ButtonLink>
    <ButtonLink to={pagePath('ManageIncarnateSlots')}>
      <Layers aria-hidden />
      Manage Slots
    </ButtonLink>
  </>
)
