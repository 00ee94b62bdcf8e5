import { Layers, Plus } from 'lucide-react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { pagePath } from '#ui/kit/pages.ts'

/** Links to the other pages for incarnate content. */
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
