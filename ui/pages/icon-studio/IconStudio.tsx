/*
 * Holds the icon studio page with its three icon editors, its library tab and the state that they
 * share. The icon of each editor lives here and not in the editor, because only the open tab is
 * mounted and an icon must outlast a change of tab. Icons reach the state in three ways: edits
 * through an editor's setter, an icon described by the address, and entries loaded from the
 * library. The list of saved icons goes with them, and comparing the present icons with it by
 * reference decides about the loss warning. The address and the tab follow each other: an address
 * change is taken over during rendering, and choosing a tab rewrites the address.
 */
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import {
  createDefaultInspirationIcon,
  createEmblemIcon,
  createPowerIcon,
  type IconDocument,
  type IconMode,
} from '#ui/icons/documents/iconDocument.ts'
import { type IconLibraryEntry, iconOfEntry } from '#ui/icons/library/iconLibrary.ts'
import { useIconTemplateManifest } from '#ui/icons/template/useIconTemplateManifest.ts'
import { BackLink } from '#ui/kit/BackLink.tsx'
import { useLossWarning } from '#ui/kit/dialogs/leaveEditor.ts'
import { changeTogether, useUndoOffers } from '#ui/kit/form/offerUndo.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { PageHeader } from '#ui/kit/PageHeader.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { EmblemComposer } from './EmblemComposer.tsx'
import './icon-studio.css'
import { applyIconLink, linkedMode } from './iconLink.ts'
import { InspirationComposer } from './InspirationComposer.tsx'
import { IconLibraryPanel } from './library/IconLibraryPanel.tsx'
import { PowerIconComposer } from './PowerIconComposer.tsx'
import type { ChangeIcon } from './useIconChanges.ts'

/**
 * Each pair has the id used in the state and in the `tab` parameter of the address, then the
 * visible label. The tabs appear in this order. `as const` keeps the ids as literal types, from
 * which `StudioTab` is derived.
 */
const ICON_STUDIO_TABS = [
  ['power', 'Power Icons'],
  ['inspiration', 'Inspirations'],
  ['emblem', 'Emblems & Logos'],
  ['library', 'Icon Library'],
] as const

type StudioTab = (typeof ICON_STUDIO_TABS)[number][0]

/**
 * Checks text from the address or the tab control. A known id comes back typed, so "emblem" gives
 * "emblem", while null or an unknown word gives undefined and the caller picks the fallback.
 */
const tabOf = (value: string | null) => ICON_STUDIO_TABS.find(([tab]) => tab === value)?.[0]

/** Has the icon library and an editor for each kind of icon. Each editor keeps its icon while the page is open. */
export function IconStudio() {
  const [query, setQuery] = useSearchParams()
  // The editors are only shown once there is a manifest. The library tab is shown without waiting
  // for it.
  const { manifest, error } = useIconTemplateManifest()
  const [tab, setTab] = useState<StudioTab>(tabOf(query.get('tab')) ?? 'power')
  // The create functions are passed without being called, so React runs them for the first render
  // only and the icons keep their identity afterwards.
  const [power, setPower] = useState(createPowerIcon)
  const [emblem, setEmblem] = useState(createEmblemIcon)
  const [inspiration, setInspiration] = useState(createDefaultInspirationIcon)

  // Setting state while rendering makes React render again at once, before the old tab is painted.
  // Remembering the query that was handled stops this from repeating endlessly.
  const [lastQuery, setLastQuery] = useState(query)
  if (query !== lastQuery) {
    setLastQuery(query)
    // An address without a known tab leaves the open tab alone. This matters after
    // `showTab('power')`, which writes an address with no `tab` at all.
    setTab(tabOf(query.get('tab')) ?? tab)
  }

  /** The icons as they were opened or saved. An icon that isn't in this list has unsaved changes. */
  const [savedIcons, setSavedIcons] = useState<readonly IconDocument[]>([power, emblem, inspiration])
  // The list only grows. Membership goes by object identity, so an edit that creates a new object
  // counts as unsaved even if its fields are the same. The icon passed here must therefore be the
  // very object that is in the state.
  const markSaved = (icon: IconDocument) => setSavedIcons(now => [...now, icon])
  useLossWarning([power, emblem, inspiration].some(icon => !savedIcons.includes(icon)))
  useUndoOffers()

  // The icons of this render by mode, so that code which only knows a mode can read the matching
  // one.
  const icons = { power, emblem, inspiration }
  /** Returns the setter for one editor's icon. It only gets icons of that editor's kind, so the cast is safe. */
  const changeIconOf = (mode: IconMode) =>
    ({ power: setPower, emblem: setEmblem, inspiration: setInspiration })[mode] as ChangeIcon<IconDocument>

  // The icon that the address describes is opened once. Later addresses only change the tab.
  const [isLinkDone, setLinkDone] = useState(false)
  // Waits for the manifest, which `applyIconLink` needs. The flag is set even if the address names
  // no icon, so that a later address can't replace the user's work.
  if (manifest && !isLinkDone) {
    setLinkDone(true)
    const mode = linkedMode(query)
    if (mode) {
      const icon = applyIconLink(icons[mode], query, manifest)
      // This runs after the tab was taken from the address, so the kind of the linked icon wins
      // over the `tab` parameter.
      setTab(mode)
      // The same object goes into the saved list and into the editor. A linked icon thus causes no
      // loss warning until it is edited.
      markSaved(icon)
      changeIconOf(mode)(() => icon)
    }
  }

  // Sets the state and the address together. Power is the default tab and gets an empty query; the
  // others get, for example, `tab=emblem`. The new query replaces the whole old one, including the
  // parameters of an icon link, and `replace` keeps tab changes out of the browser history.
  const showTab = (next: StudioTab) => {
    setTab(next)
    setQuery(next === 'power' ? {} : { tab: next }, { replace: true })
  }

  // Puts a library icon into the editor of its kind and opens that tab. `savedIcons` is still the
  // list of this render, so the check concerns the icon being replaced and isn't affected by
  // `markSaved` above it. A saved icon is replaced silently; one with unsaved changes goes through
  // `changeTogether` with a message.
  const loadEntry = (entry: IconLibraryEntry) => {
    const icon = iconOfEntry(entry)
    const change = changeIconOf(icon.mode)
    markSaved(icon)
    if (savedIcons.includes(icons[icon.mode])) change(() => icon)
    else changeTogether(change, () => icon, `“${entry.name}” has taken the place of your icon.`)
    showTab(icon.mode)
  }

  return (
    <PageContainer size="wide">
      <BackLink to={pagePath('CreationSuiteHub')}>Back to Creation Suite</BackLink>
      <PageHeader
        className="tm-icon-header"
        title="Icon Studio"
        subtitle="Compose City of Heroes-style power icons, inspiration icons, emblems, coins, currency tokens, badges, and logos from the canonical 32×32 template layers, tint them with shading-preserving colors, and export game-ready PNGs."
      />
      <HowIconsWork />
      {error && (
        <Notice tone="error" className="mt-3">
          <p>
            Template manifest failed to load ({error.message}). Check that{' '}
            <code>public/icon-studio/template/manifest.json</code> exists.
          </p>
        </Notice>
      )}
      <Tabs value={tab} onValueChange={value => showTab(tabOf(value) ?? 'power')} className="mt-3">
        <TabsList aria-label="Icon Studio">
          {ICON_STUDIO_TABS.map(([value, label]) => (
            <TabsTrigger key={value} value={value}>
              {label}
            </TabsTrigger>
          ))}
        </TabsList>
        <TabsContent value={tab}>
          {tab === 'library' && <IconLibraryPanel manifest={manifest} onLoad={loadEntry} />}
          {tab !== 'library' && !manifest && !error && <p className="text-muted">Loading template…</p>}
          {manifest && tab === 'power' && (
            <PowerIconComposer icon={power} change={setPower} manifest={manifest} onSaved={markSaved} />
          )}
          {manifest && tab === 'emblem' && (
            <EmblemComposer icon={emblem} change={setEmblem} manifest={manifest} onSaved={markSaved} />
          )}
          {manifest && tab === 'inspiration' && (
            <InspirationComposer icon={inspiration} change={setInspiration} manifest={manifest} onSaved={markSaved} />
          )}
        </TabsContent>
      </Tabs>
      <p className="mt-6 text-xs text-muted">
        Symbols and glyphs: game-icons.net by Lorc, Delapouite and contributors, CC BY 3.0, adapted.
      </p>
    </PageContainer>
  )
}

const HowIconsWork = () => (
  <WhatThisDoes title="How CoH icons work">
    <p>
      The border ring declares targeting: no border means caster only, and there are rings for cone, point-blank area,
      targeted area, summon, location and ally powers. The inner glyph declares the effect: damage type, mez, buff,
      debuff or pet. Color carries the powerset's identity. The template art is greyscale with baked 3D shading, so
      tints multiply into it and keep the depth.
    </p>
    <p className="mt-2">
      Inspiration icons are simpler: a colored rounded-square backing, a bright glyph and no ring. The tier from Small
      to Super is a brightness ramp that maps to the game's <code>Inspiration_*_Lvl_1–4.tga</code> names.
    </p>
  </WhatThisDoes>
)
