/*
 * Explains the route from export to deploy and shows how far the last readiness report opens it.
 * The panel starts nothing itself: the report comes in as a prop and decides the pill, the suite
 * chips and the notice at the end. The stages are fixed text and stay the same whatever the report
 * says.
 */
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { SuitePanel } from '../SuitePanel.tsx'
import type { ReadinessReport } from './reports.ts'
import { suiteChips } from './suiteChips.ts'

/**
 * The order counts, because the number shown is the index plus one: 'Source export' is 1 and
 * 'Deploy' is 5. The labels serve as React keys, so they must differ from each other. Wide screens
 * have five columns, and a sixth stage would go to a second row.
 */
const PIPELINE_STAGES = [
  { label: 'Source export', detail: 'Creation suites write testable files into Custom Creations.' },
  { label: 'Stage', detail: 'tm-master-pipeline stages content into bin/localdata.' },
  { label: 'Merge', detail: 'The merge pipeline integrates custom content with server data.' },
  { label: 'Bin', detail: 'The binner compiles staged data into game-ready binary output.' },
  { label: 'Deploy', detail: 'Binned output is copied to client/server test folders.' },
]

/** The steps of a deploy, and which suites are ready for it. */
export function DeploymentRoutePanel({ readiness }: { readiness: ReadinessReport | undefined }) {
  // Without a report this compares undefined with 'READY' and gives false, so a check that hasn't
  // been run gates the route just as a failed one does.
  const isReady = readiness?.status === 'READY'
  // The notice has three cases. No report asks for the folders and a check, a status such as
  // PARTIAL is named in the text, and READY shows no notice. The chips are drawn in all three, so
  // suiteChips has to accept undefined.
  return (
    <SuitePanel
      title="Official Deployment Route"
      description="Use this guided workflow for every test deployment."
      actions={
        <>
          <StatusPill variant={isReady ? 'success' : 'warning'}>{isReady ? 'Ready' : 'Gated'}</StatusPill>
          <ButtonLink to={pagePath('LauncherSetup')}>Configure Folders</ButtonLink>
        </>
      }
    >
      <ol className="grid gap-3 sm:grid-cols-2 lg:grid-cols-5">
        {PIPELINE_STAGES.map(({ label, detail }, index) => (
          <li key={label} className="grid content-start gap-1 rounded-xl border border-line p-3">
            <strong className="flex items-center gap-2 font-semibold">
              <span aria-hidden className="text-accent">
                {index + 1}
              </span>
              {label}
            </strong>
            <span className="text-sm text-muted">{detail}</span>
          </li>
        ))}
      </ol>
      <div className="grid gap-2">
        <h3 className="font-semibold">Creation Suite Export Contracts</h3>
        <ul className="tm-row">
          {suiteChips(readiness).map(({ key, text, allowed, hint }) => (
            <li key={key} title={hint}>
              <StatusPill variant={allowed ? 'success' : 'default'}>{text}</StatusPill>
            </li>
          ))}
        </ul>
      </div>
      {!isReady && (
        <Notice tone="warning" title="Automatic deployment gated">
          {readiness
            ? `Readiness is ${readiness.status}. Review the reported issues before building and deploying.`
            : 'Set the required folders, then run the Server Readiness Check to verify the export, staging, merge, binning, and deployment route.'}
        </Notice>
      )}
    </SuitePanel>
  )
}
