import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'

/** A button that exports, and how its outcome is told: "Generated files in exports/Mage". */
export interface ExportWay {
  button: string
  title?: string
  /** On the button while files are written. */
  busy: string
  done: string
  preposition: 'to' | 'in'
  /** Asks for a folder each time; otherwise the last one is taken again. */
  asksForFolder: boolean
}

const QUICK: ExportWay = {
  button: 'Download',
  title: 'Quick export to workflow folder',
  busy: 'Downloading...',
  done: 'Downloaded',
  preposition: 'to',
  asksForFolder: false,
}

const CHOSEN: ExportWay = {
  button: 'Generate Files',
  title: 'Choose export location',
  busy: 'Generating...',
  done: 'Generated files',
  preposition: 'in',
  asksForFolder: true,
}

/** How the files of a kind can leave, the usual way first. */
export function exportWaysOf(kind: ContentKindName): readonly [ExportWay, ...ExportWay[]] {
  const { exportButton, exported, exportWords } = CONTENT_KINDS[kind]
  if (!exportButton) return [exportWords ? { ...QUICK, title: exportWords.quick } : QUICK, CHOSEN]
  return [
    {
      button: exportButton,
      busy: 'Exporting...',
      done: `Exported ${exported}`,
      preposition: 'to',
      asksForFolder: false,
    },
  ]
}
