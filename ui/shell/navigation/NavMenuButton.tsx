import { Menu, X } from 'lucide-react'
import { useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Popover } from '#ui/kit/Popover.tsx'
import { ListeningChangelog } from './ListeningChangelog.tsx'
import { NavigationList } from './NavigationList.tsx'

/** The navigation as a menu that drops down from the top bar. */
export function NavMenuButton({ currentPageName }: { currentPageName: string }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Popover
        label="Main navigation"
        className="tm-nav-menu"
        open={isOpen}
        onOpenChange={setOpen}
        trigger={
          <Button variant="quiet" data-icon-only="" aria-label="Open navigation menu">
            {isOpen ? <X aria-hidden /> : <Menu aria-hidden />}
          </Button>
        }
      >
        <nav>
          <NavigationList currentPageName={currentPageName} onChoose={() => setOpen(false)} />
        </nav>
      </Popover>
      <ListeningChangelog />
    </>
  )
}
