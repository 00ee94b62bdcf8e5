import { Menu, X } from 'lucide-react'
import { useRef, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Popover } from '#ui/kit/dialogs/Popover.tsx'
import { ListeningChangelog } from './ListeningChangelog.tsx'
import { NavigationList } from './NavigationList.tsx'

/** Without this, the popover would focus the first button and not the first link. */
const focusFirstLink = (menu: HTMLElement | null) => menu?.querySelector('a')?.focus({ preventScroll: true })

/** The navigation as a menu that opens from the top bar. */
export function NavMenuButton({ currentPageName }: { currentPageName: string }) {
  const [isOpen, setOpen] = useState(false)
  const button = useRef<HTMLButtonElement>(null)
  const onChoose = () => {
    // If the changelog opens now, it later returns the focus to the element that has it at this moment.
    button.current?.focus()
    setOpen(false)
  }
  return (
    <>
      <Popover
        label="Main navigation"
        className="tm-nav-menu"
        open={isOpen}
        onOpenChange={setOpen}
        trigger={
          <Button ref={button} variant="quiet" data-icon-only="" aria-label="Open navigation menu">
            {isOpen ? <X aria-hidden /> : <Menu aria-hidden />}
          </Button>
        }
      >
        <nav ref={focusFirstLink}>
          <NavigationList currentPageName={currentPageName} onChoose={onChoose} />
        </nav>
      </Popover>
      <ListeningChangelog />
    </>
  )
}
