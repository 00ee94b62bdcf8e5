/*
 * Renders a card that leads the user from an exported file to the running game. The card narrows
 * the file type to one of two words, which the notice and the last step share, and stepsFor turns
 * that word and the file name into the list of steps. The list is then drawn in its own order,
 * which also gives the step numbers. All of it is text to read: the card starts no part of the
 * deployment itself.
 */
import { Route } from 'lucide-react'
import type { ReactNode } from 'react'
import { Notice } from '#ui/kit/Notice.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { WhatThisDoesNote } from '#ui/kit/WhatThisDoesNote.tsx'

interface DeploymentRouteCardProps {
  /** "powerset"; the text calls anything else an archetype. */
  fileType: string
  /**
   * Shown as it is in the first step. The card doesn't check that such a file exists.
   */
  fileName: string
}

interface Step {
  title: string
  /**
   * A node and not just a string, so that the first step can set the file name as code. It is
   * drawn inside a paragraph, so it may hold inline elements only.
   */
  text: ReactNode
  /** What to look for in the Server Suite. */
  place?: string
  /**
   * Further instructions, drawn below the place in a paragraph of their own.
   */
  more?: string
}

/**
 * The titles are also the React keys of the list, so no two steps may share one. The last step
 * gets the success colour by its position, so a step added after it would take that colour over.
 */
const stepsFor = (type: string, fileName: string): readonly Step[] => [
  {
    title: 'Export source content',
    text: (
      <>
        Save <code>{fileName}</code> into your Custom Creations source export folder.
      </>
    ),
  },
  {
    title: 'Open Server Suite',
    text: 'Confirm the Custom Creations folder and Ouroboros installation folder are configured.',
    place: 'Server Suite - Configure Folder Paths',
  },
  {
    title: 'Build and deploy your content',
    text: 'Server Suite runs the automated route:',
    place: 'source export, stage, merge, bin, deploy',
    more: 'In desktop mode, click Run One-Click Deploy. In browser mode, run tm-master-pipeline.bat from the binning folder.',
  },
  {
    title: 'Review pipeline status',
    text: 'The Server Suite status summary and Process Monitor show whether content was exported, staged, merged, binned, deployed, or failed.',
    place: 'Server Suite - Official Deployment Route',
  },
  {
    title: 'Start the test server',
    text: 'Use the Server Suite server controls to start a one-map test server, then launch the client.',
  },
  { title: 'Verify in game', text: `Launch the game client and verify your ${type} appears correctly` },
]

/** The way from an exported file to the running game. */
export function DeploymentRouteCard({ fileType, fileName }: DeploymentRouteCardProps) {
  // The comparison is exact: "Powerset" with a capital gives "archetype" as well.
  const type = fileType === 'powerset' ? 'powerset' : 'archetype'
  return (
    <Panel className="grid gap-4">
      <h2 className="flex items-center gap-2 text-lg font-semibold">
        <Route aria-hidden className="size-5 text-accent" />
        Deployment Route
      </h2>
      <WhatThisDoesNote title="? What to do after export">
        Keep this source file in your Custom Creations folder, then use Server Suite to stage, merge, bin, and deploy
        it. Manual placement is only a fallback when the automated route is unavailable.
      </WhatThisDoesNote>
      <Notice tone="info">
        Use Server Suite as the guided path for testing this {type}: export source files, stage, merge, bin, and deploy
        through the verified workflow.
      </Notice>
      <ol className="grid gap-3">
        {stepsFor(type, fileName).map(({ title, text, place, more }, index, { length }) => (
          <li key={title} className="flex gap-3">
            <span
              className={`w-4 shrink-0 text-right font-semibold ${index === length - 1 ? 'text-success' : 'text-accent'}`}
            >
              {index + 1}
            </span>
            <div className="grid min-w-0 gap-1">
              <strong className="font-semibold">{title}</strong>
              <p className="text-muted">{text}</p>
              {place && <code>{place}</code>}
              {more && <p className="text-muted">{more}</p>}
            </div>
          </li>
        ))}
      </ol>
      <Notice tone="warning">
        <p>
          <strong>Manual fallback:</strong> Direct file placement and one-off binning are advanced recovery steps only.
          Prefer Server Suite for normal testing so merge, stage, bin, and deploy stay in one traceable route.
        </p>
      </Notice>
    </Panel>
  )
}
