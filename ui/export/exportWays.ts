import { CONTENT_KINDS, type ContentKindName } from '#ui/kit/contentKinds.ts'

/** A button that exports, and the words for its result: "Generated files in exports/Mage". */
export interface ExportWay {
  button: string
  title?: string
  /** On the button while files are written. */
  busy: string
  done: string
  preposition: 'to' | 'in'
  /** Whether it asks for a folder each time, instead of using the last one again. */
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

/** The ways to export a record of a kind, the usual one first. */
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
