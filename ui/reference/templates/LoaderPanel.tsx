import { LayoutTemplate, X } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { Input } from '#ui/kit/form/Input.tsx'

interface LoaderPanelProps {
  /** "Load from Template" */
  button: string
  title: string
  /** What is looked through: "templates". */
  items: string
  /** The list, for what is searched. A choice closes the panel. */
  children: (search: string, close: () => void) => ReactNode
}

/** A button that opens a list of beginnings for the form it stands on. */
export function LoaderPanel({ button, title, items, children }: LoaderPanelProps) {
  const [isOpen, setOpen] = useState(false)
  const [search, setSearch] = useState('')

  if (!isOpen)
    return (
      <Button className="justify-self-start" onClick={() => setOpen(true)}>
        <LayoutTemplate aria-hidden />
        {button}
      </Button>
    )
  return (
    <section aria-label={title} className="grid gap-3 rounded-xl border border-line bg-surface p-4">
      <header className="flex items-start justify-between gap-4">
        <div>
          <h2 className="font-semibold">{title}</h2>
          <p className="text-sm text-muted">Load a saved configuration</p>
        </div>
        <IconButton label="Close" size="small" onClick={() => setOpen(false)}>
          <X aria-hidden />
        </IconButton>
      </header>
      <Input
        type="search"
        aria-label={`Search ${items}`}
        placeholder={`Search ${items}...`}
        autoFocus
        value={search}
        onChange={setSearch}
      />
      {children(search, () => setOpen(false))}
    </section>
  )
}

interface LoadableItemProps {
  name: string
  onLoad: () => void
  /** More buttons for the item. */
  actions?: ReactNode
  /** What the item says of itself under its name. */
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
