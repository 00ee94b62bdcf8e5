/*
 * Arranges an icon editor in three panels: the controls passed as children, the result with its
 * name, export and save, and the colours. The layout has the picture composed by
 * `useIconComposition`, then gives `picture` to the preview and `getComposed` to export and save.
 * It doesn't change the icon itself, but reports a new name or a click on "Surprise Me" to the
 * editor.
 */
import { Sparkles } from 'lucide-react'
import type { ReactNode } from 'react'
import type { IconDocument } from '#ui/icons/documents/iconDocument.ts'
import { useIconComposition } from '#ui/icons/drawing/useIconComposition.ts'
import type { IconTemplateManifest } from '#ui/icons/template/templateManifest.ts'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { IconPreview } from './controls/IconPreview.tsx'
import { IconExportPanel } from './library/IconExportPanel.tsx'
import { SaveToLibraryButton } from './library/SaveToLibraryButton.tsx'
import type { ChangeIcon } from './useIconChanges.ts'

/** The props that all icon editors get from `IconStudio`. */
export interface IconComposerProps<Icon> {
  icon: Icon
  /**
   * Bound to the editor's own kind of icon, while `onSaved` accepts every `IconDocument`.
   */
  change: ChangeIcon<Icon>
  manifest: IconTemplateManifest
  /** Called after a save. */
  onSaved: (icon: IconDocument) => void
}

interface IconComposerLayoutProps {
  icon: IconDocument
  manifest: IconTemplateManifest
  onSaved: (icon: IconDocument) => void
  /**
   * The name field shows `icon.name`, so the editor has to pass the renamed icon back in for the
   * new text to appear.
   */
  onRename: (name: string) => void
  onSurprise: () => void
  /** Shown beside the "Surprise Me" button. */
  intro: ReactNode
  namePlaceholder: string
  /**
   * Goes to the `Field` around the name. `EmblemComposer` leaves it out.
   */
  nameNote?: ReactNode
  /**
   * Placed after the result panel, so its controls follow the name, export and save in the
   * document.
   */
  colors: ReactNode
  /** The controls for everything but the colours. */
  children: ReactNode
}

/** Shows the icon between its controls. The icon stays visible while they scroll. */
export function IconComposerLayout(props: IconComposerLayoutProps) {
  const { icon, manifest, onSaved, onRename, onSurprise, intro, namePlaceholder, nameNote, colors, children } = props
  const { picture, getComposed } = useIconComposition(icon, manifest)
  return (
    <div className="tm-icon-composer">
      <div className="tm-icon-intro">
        {intro}
        <Button onClick={onSurprise}>
          <Sparkles aria-hidden />
          Surprise Me
        </Button>
      </div>
      <Panel padding="sm" className="tm-icon-parts">
        {children}
      </Panel>
      <Panel padding="sm" className="tm-icon-result">
        <IconPreview picture={picture} />
        <Field label="Icon name" note={nameNote}>
          <Input value={icon.name} placeholder={namePlaceholder} onChange={onRename} />
        </Field>
        <IconExportPanel icon={icon} getComposed={getComposed} />
        <SaveToLibraryButton icon={icon} getComposed={getComposed} onSaved={onSaved} />
      </Panel>
      <Panel padding="sm" className="tm-icon-parts">
        {colors}
      </Panel>
    </div>
  )
}
