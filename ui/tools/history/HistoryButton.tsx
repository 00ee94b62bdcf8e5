import { History } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'

/** Shows or hides the versions of a record. */
export const HistoryButton = ({ isOpen, onToggle }: { isOpen: boolean; onToggle: () => void }) => (
  <Button aria-expanded={isOpen} onClick={onToggle}>
    <History aria-hidden />
    History
  </Button>
)
