/*
 * Sets up the shared record view for the animation library. The details, the badges and the export
 * dialog are given as data and callbacks, and the view receives them in one suite object.
 */
import type { FactRow } from '#ui/kit/FactList.tsx'
import type { AnimationRecord } from '#ui/records/animations/animation.ts'
import { RecordView, type ViewSuite } from '#ui/tools/view/RecordView.tsx'
import { ExportAnimationDialog } from './ExportAnimationDialog.tsx'
import { LinkedTo } from './LinkedTo.tsx'
import { SeenWords } from './SeenWords.tsx'
import { ANIMATION_SUMMARY } from './summary.tsx'

/**
 * The rows for the template and the link give undefined when the record has nothing to tell there.
 * The link row checks both ids first, because LinkedTo takes any record without a powerset id for
 * one that is linked to an archetype.
 */
const DETAILS: readonly FactRow<AnimationRecord>[] = [
  ['What one will see', animation => <SeenWords record={animation} />],
  ['Internal Name', ({ name }) => <code>{name}</code>],
  ['Description', ({ description }) => description || 'No description'],
  ['Based on template', ({ sourceTemplateId }) => (sourceTemplateId ? <code>{sourceTemplateId}.pfx</code> : undefined)],
  [
    'Linked to',
    animation =>
      animation.linkedPowersetId || animation.linkedArchetypeId ? <LinkedTo animation={animation} /> : undefined,
  ],
  ...ANIMATION_SUMMARY,
]

const VIEW: ViewSuite<'Animation'> = {
  kind: 'Animation',
  listPage: 'ManageAnimations',
  detailsTitle: 'Animation Details',
  details: DETAILS,
  ExportDialog: ExportAnimationDialog,
  library: {
    subtitle: 'Your saved animations: what players see when a power is used.',
    emptyText: 'Create your first animation — the movement, its timing and its effects — with the step-by-step wizard.',
    wizard: 'animations',
    // Gives one badge at most: the powerset, or else the power. With an empty powerset and the
    // power "Bolt" it is ["Bolt"]; with both empty the filter drops the empty text and no badge is
    // left.
    badges: ({ powerset, power }) => [powerset || power || ''].filter(Boolean),
  },
}

export const ManageAnimations = () => <RecordView suite={VIEW} />
