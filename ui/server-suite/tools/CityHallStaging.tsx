/*
 * Draws the steps of staging: pick two folders, choose copy or move, preview, tick files and run.
 * The state of these steps comes from `useStaging`; the component keeps none of its own and
 * decides by that state what to show. The preview button waits for both folders, the file list and
 * the run button wait for a plan, and the results wait for outcomes. The script is a second way to
 * the same end: it takes the ticked files and the mode from the state, but its root folders from
 * the props.
 */
import { ClipboardCopy, Eye, FolderInput } from 'lucide-react'
import { toast } from 'sonner'
import { Button } from '#ui/kit/Button.tsx'
import { copyToClipboard } from '#ui/kit/copyToClipboard.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { WhatThisDoes } from '#ui/kit/WhatThisDoes.tsx'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import { OnlyYoursNotice } from './OnlyYoursNotice.tsx'
import { StagingFileList } from './StagingFileList.tsx'
import { StagingOutcomeList } from './StagingOutcomeList.tsx'
import type { StagingMode } from './stagingPlan.ts'
import { buildStagingScript } from './stagingScript.ts'
import { useStaging } from './useStaging.ts'

/**
 * The order here is the order of the radio buttons. Which one is chosen at first is decided by
 * `useStaging`, not by this list.
 */
const MODES: readonly { mode: StagingMode; label: string }[] = [
  { mode: 'copy', label: 'Copy (safe default)' },
  { mode: 'move', label: 'Move (removes source)' },
]

/**
 * `as const` keeps `side` as one of two literals, so that it can index `picked` and be passed to
 * `pick`; a plain string would be too wide for that.
 */
const SIDES = [
  { side: 'source', name: 'Source' },
  { side: 'destination', name: 'Destination' },
] as const

/**
 * Both are paths as text and may be empty. They are used for the script alone and do not preselect
 * the folders of the buttons.
 */
interface CityHallStagingProps {
  creationsRoot: string
  contentToDeploy: string
}

/** Brings creations to City Hall through folders that the user picks, or as a script to run by hand. */
export function CityHallStaging({ creationsRoot, contentToDeploy }: CityHallStagingProps) {
  const staging = useStaging()
  const { picked, mode, plan, selectedFiles, outcomes } = staging

  const copyScript = () => {
    // An empty path is replaced by a sample one, which the user has to adapt before running the
    // script: a blank `creationsRoot` gives 'C:\CustomCreations'. The ticked files are relative to
    // the picked folders, so these roots have to mean the same places for the script to find them.
    const roots = {
      source: creationsRoot || 'C:\\CustomCreations',
      destination: contentToDeploy || 'C:\\ContentToDeploy',
    }
    // Success and failure are both handled in this one `then`, so a refused clipboard ends in a
    // toast, and the button can drop the promise with `void`.
    return copyToClipboard(buildStagingScript(selectedFiles, roots, mode)).then(
      () => toast.success('PowerShell staging script copied.'),
      () => toast.error('Could not copy script.'),
    )
  }

  // The sides are walked twice so that both buttons stand before both pills. A pill appears once
  // its side is picked, and its button then offers to change the folder. The run button takes its
  // label from `mode`, so it names what a click will do.
  return (
    <section aria-label="Stage Custom Creations" className="grid gap-4 border-t border-line pt-4">
      <h3 className="text-lg font-semibold">Stage Custom Creations</h3>
      <WhatThisDoes title="How staging works">
        Select your Custom Creations folder as the source and City Hall's Content To Deploy folder as the destination.
        Preview the files, resolve conflicts, then copy or move. Copy is recommended; move is only used if you
        explicitly select it.
      </WhatThisDoes>
      <div className="tm-row">
        {SIDES.map(({ side, name }) => (
          <Button key={side} onClick={() => void staging.pick(side)}>
            {picked[side] ? `Change ${name}` : `Select ${name}`}
          </Button>
        ))}
        {SIDES.map(
          ({ side, name }) =>
            picked[side] && (
              <StatusPill key={side} variant="success">
                {name} selected: {picked[side].name}
              </StatusPill>
            ),
        )}
      </div>
      <div className="flex flex-wrap items-center gap-x-6 gap-y-3">
        <fieldset className="flex flex-wrap gap-x-4 gap-y-2">
          <legend className="sr-only">Staging mode</legend>
          {MODES.map(choice => (
            <label key={choice.mode} className="flex items-center gap-2">
              <input
                type="radio"
                name="staging-mode"
                className="size-4 accent-primary"
                checked={mode === choice.mode}
                onChange={() => staging.setMode(choice.mode)}
              />
              {choice.label}
            </label>
          ))}
        </fieldset>
        <WorkButton
          icon={Eye}
          working={staging.isPreviewing}
          disabled={!picked.source || !picked.destination}
          onClick={staging.previewFiles}
        >
          Preview Files
        </WorkButton>
      </div>
      {plan && (
        <>
          <StagingFileList plan={plan} selectedFiles={selectedFiles} onToggle={staging.toggleFile} />
          <OnlyYoursNotice />
          <div className="tm-row">
            <WorkButton icon={FolderInput} variant="primary" working={staging.isStaging} onClick={staging.stageFiles}>
              {mode === 'move' ? 'Move Selected' : 'Copy Selected'}
            </WorkButton>
            <Button onClick={() => void copyScript()}>
              <ClipboardCopy aria-hidden />
              Copy PowerShell Script
            </Button>
          </div>
        </>
      )}
      {outcomes.length > 0 && <StagingOutcomeList outcomes={outcomes} />}
    </section>
  )
}
