/*
 * Adds presentation details to the mechanic templates: the game mechanic behind each one, how hard
 * it is, and the stages of its diagram. The details are kept apart from the templates and joined
 * by template id. A lookup gives a neutral entry for an unknown id, so callers can read the texts
 * and stages without checking first.
 */
import { listMechanicTemplates } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'

/**
 * STAGE_KIND_HUES has an entry for each of these kinds, so a kind added here needs one there too,
 * or the type check fails.
 */
export type ChainStageKind =
  | 'builder'
  | 'meter'
  | 'mode'
  | 'click'
  | 'dampen'
  | 'buff'
  | 'aura'
  | 'counter'
  | 'injection'
  | 'marker'
  | 'passive'
  | 'status'

/** A part of a mechanic in its diagram. */
export interface ChainStage {
  key: string
  label: string
  kind: ChainStageKind
}

/**
 * The texts and diagram for one template. Nothing here affects the chain that is generated.
 */
export interface TemplateGalleryInfo {
  /**
   * The wizard puts this between "Based on " and a full stop, so it must not end in one itself.
   */
  basedOn: string
  complexity: 'Beginner' | 'Advanced' | 'Expert'
  complexityNote: string
  stages: readonly ChainStage[]
}

/** Makes the stages of a diagram. The kind serves as the key, because no diagram has two stages of one kind. */
const stages = (...list: readonly (readonly [kind: ChainStageKind, label: string])[]): readonly ChainStage[] =>
  list.map(([kind, label]) => ({ key: kind, label, kind }))

/** For each template, the game's mechanic that it is modelled on, and its stages. */
const TEMPLATE_GALLERY: ReadonlyMap<string, TemplateGalleryInfo> = new Map<string, TemplateGalleryInfo>([
  [
    'simple-passive',
    {
      basedOn: "Tanker's Gauntlet (Inherent.Inherent.Gauntlet)",
      complexity: 'Beginner',
      complexityNote: 'One power, one set of effects.',
      stages: stages(['passive', 'Passive effect']),
    },
  ],
  [
    'marker-clone',
    {
      basedOn: "Scrapper's Critical Hits (Inherent.Inherent.Critical_Hit)",
      complexity: 'Beginner',
      complexityNote: 'One hidden marker power.',
      stages: stages(['marker', 'Marker mod']),
    },
  ],
  [
    'archetype-meter',
    {
      basedOn: "Brute's Fury (Rage / Rage_Buff / Rage_Strengthen / Rage_Dampen)",
      complexity: 'Advanced',
      complexityNote: 'Four powers: build, convert, strengthen, decay.',
      stages: stages(['builder', 'Meter builder'], ['buff', 'Damage buff'], ['aura', 'PvE aura'], ['dampen', 'Decay']),
    },
  ],
  [
    'mode-click',
    {
      basedOn: "Dominator's Domination (builder → meter → mode → click)",
      complexity: 'Expert',
      complexityNote: 'Six powers with a mode threshold and a clickable payoff.',
      stages: stages(
        ['builder', 'Builder'],
        ['meter', 'Meter'],
        ['aura', 'Team aura'],
        ['mode', 'Mode'],
        ['click', 'Click payoff'],
        ['dampen', 'Decay'],
      ),
    },
  ],
  [
    'powerset-stacks',
    {
      basedOn: "Kinetic Assault's Impulse (status + hidden counter + injection)",
      complexity: 'Advanced',
      complexityNote: 'Two powers plus an injection into the powerset attacks.',
      stages: stages(['status', 'Status'], ['counter', 'Stack counter'], ['injection', 'Attack injection']),
    },
  ],
])

/**
 * Used for ids without an entry. The empty stage list makes an empty diagram, and "Advanced" is
 * there because the type demands one of the three levels.
 */
const NO_GALLERY: TemplateGalleryInfo = { basedOn: '', complexity: 'Advanced', complexityNote: '', stages: [] }

export const getTemplateGallery = (id: string): TemplateGalleryInfo => TEMPLATE_GALLERY.get(id) ?? NO_GALLERY

/**
 * Walks the templates, not the gallery, so a template without an entry is still listed, with the
 * neutral details. Each result is a shallow copy, which leaves the template objects unchanged.
 */
export const listTemplatesWithGallery = () =>
  listMechanicTemplates().map(template => ({ ...template, gallery: getTemplateGallery(template.id) }))
