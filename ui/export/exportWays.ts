import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'

/** A button that exports, and how its outcome is told: "Generated files in exports/Mage". */
export interface ExportWay {
  button: string
  title?: string
  done: string
  preposition: 'to' | 'in'
  /** Asks for a folder each time; otherwise the last one is taken again. */
  asksForFolder: boolean
}

const QUICK_AND_CHOSEN: readonly [ExportWay, ExportWay] = [
  {
    button: 'Download',
    title: 'Quick export to workflow folder',
    done: 'Downloaded',
    preposition: 'to',
    asksForFolder: false,
  },
  {
    button: 'Generate Files',
    title: 'Choose export location',
    done: 'Generated files',
    preposition: 'in',
    asksForFolder: true,
  },
]

/** How the files of a kind can leave, the usual way first. */
export function exportWaysOf(kind: ContentKindName): readonly [ExportWay, ...ExportWay[]] {
  const { exportButton, exported } = CONTENT_KINDS[kind]
  if (!exportButton) return QUICK_AND_CHOSEN
  return [{ button: exportButton, done: `Exported ${exported}`, preposition: 'to', asksForFolder: false }]
}
