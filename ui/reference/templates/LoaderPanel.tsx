import { LayoutTemplate } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Popover } from '#ui/kit/dialogs/Popover.tsx'
import { Input } from '#ui/kit/form/Input.tsx'

interface LoaderPanelProps {
  /** "Load from Template" */
  button: string
  title: string
  /** The name of the listed items: "templates". */
  items: string
  /** Renders the items that match the search. Call `close` after a choice. */
  children: (search: string, close: () => void) => ReactNode
}

/** A button that opens a list of templates or presets, to fill the current form from one. */
export function LoaderPanel({ button, title, items, children }: LoaderPanelProps) {
  const [isOpen, setOpen] = useState(false)
  const [search, setSearch] = useState('')
  return (
    <Popover
      open={isOpen}
      onOpenChange={setOpen}
      label={title}
      align="end"
      className="grid w-112 gap-3"
      trigger={
        <Button>
          <LayoutTemplate aria-hidden />
          {button}
        </Button>
      }
    >
      <header>
        <h2 className="font-semibold">{title}</h2>
        <p className="text-sm text-muted">Load a saved configuration</p>
      </header>
      <Input
        type="search"
        aria-label={`Search ${items}`}
        placeholder={`Search ${items}...`}
        value={search}
        onChange={setSearch}
      />
      {children(search, () => setOpen(false))}
    </Popover>
  )
}

interface LoadableItemProps {
  name: string
  onLoad: () => void
  /** More buttons for the item. */
  actions?: ReactNode
  /** The description under the item's name. */
  children: ReactNode
}

export const LoadableItem = ({ name, onLoad, actions, children }: LoadableItemProps) => (
  <li className="flex items-start justify-between gap-4 rounded-lg border border-line p-3">
    <div className="min-w-0">
      <p className="font-medium">{name}</p>
      {children}
    </div>
    <div className="tm-row">
      {actions}
      <Button size="small" aria-label={`Load ${name}`} onClick={onLoad}>
        Load
      </Button>
    </div>
  </li>
)
