import { Palette } from 'lucide-react'
import { IconLibraryPicker } from '#ui/icons/library/IconLibraryPicker.tsx'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { pagePath } from '#ui/kit/pages.ts'

/** Picks a saved icon, or opens the Icon Studio to make a new one. */
export const IconPicker = ({ onPick }: { onPick: (value: string) => void }) => (
  <>
    <IconLibraryPicker onPick={onPick} />
    <ButtonLink to={pagePath('IconStudio?tab=inspiration')}>
      <Palette aria-hidden />
      Open in Icon Studio
    </ButtonLink>
  </>
)
