/*
 * Lays out the opened part of the report card: the contract, the source of the comparison, the
 * files, the issues by subject, and the next steps. The report arrives complete and nothing is
 * judged again here. The record itself is needed only for the id in the link to its editor. Lists
 * go through a section that draws nothing at a count of 0, so a sound record shows few headings.
 */
import type { ReactNode } from 'react'
import { ButtonLink } from '#ui/kit/ButtonLink.tsx'
import { editPageOf } from '#ui/kit/contentKinds.ts'
import { Notice } from '#ui/kit/Notice.tsx'
import { pagePath } from '#ui/kit/pages.ts'
import { fieldsOf, textOf } from '#ui/records/looseValue.ts'
import type { AutomaticDeploymentStatus } from '../contracts/automaticDeployment.ts'
import type { SuiteContract } from '../contracts/suiteContract.ts'
import type { DeployabilityReportData, GuidedIssue } from './buildDeployabilityReport.ts'
import { FileStatusTable } from './FileStatusTable.tsx'
import { ReportSection } from './ReportSection.tsx'

interface ReportDetailsProps {
  report: DeployabilityReportData
  entity: object
}

export function ReportDetails({ report, entity }: ReportDetailsProps) {
  // The missing companion files are a subset of `report.generatedFiles`, so such a file has a row
  // in the table and also a notice of its own below it.
  const { contract, referenceMatch, missingCompanionFiles, sections, nextSteps } = report
  // The link at the end needs both an editor page for the type and an id in the record; without
  // either it is left out. The id is encoded, so that a character such as `&` in it can't cut the
  // query short.
  const editor = editPageOf(report.entityType)
  const id = textOf(fieldsOf(entity).id)
  return (
    <div className="grid gap-5 border-t border-line pt-4">
      {contract && <ContractBox contract={contract} automaticDeployment={report.automaticDeployment} />}
      {referenceMatch && (
        <Box title="Reference Comparison Source">
          <p>{referenceMatch.title}</p>
          <code className="text-muted wrap-anywhere">{referenceMatch.sourceFilePath}</code>
        </Box>
      )}
      <ReportSection title="Generated Files" count={report.generatedFiles.length}>
        <FileStatusTable files={report.generatedFiles} />
      </ReportSection>
      <ReportSection title="Missing Companion Files" count={missingCompanionFiles.length}>
        {missingCompanionFiles.map(({ fileName, required }) => (
          <Notice
            key={fileName}
            tone={required ? 'error' : 'warning'}
            title={<code>{fileName}</code>}
            className="px-3 py-2 text-sm"
          >
            {required ? 'Required for complete deployment chain.' : 'Recommended for broader deployment compatibility.'}
          </Notice>
        ))}
      </ReportSection>
      <IssueSection title="Naming & Path Issues" issues={sections.namingIssues} />
      <IssueSection title="Unresolved References" issues={sections.unresolvedReferenceIssues} />
      <IssueSection title="String Table Issues" issues={sections.stringTableIssues} />
      <IssueSection title="Structural Comparison Issues" issues={sections.structuralCompareIssues} />
      <IssueSection title="Informational Notes" issues={report.issues.informational} />
      <ReportSection title="Recommended Next Steps" count={nextSteps.length}>
        <ol className="grid gap-2">
          {nextSteps.map(step => (
            <li key={step} className="rounded-lg border border-line bg-sunken/60 px-3 py-2 text-sm">
              {step}
            </li>
          ))}
        </ol>
      </ReportSection>
      {editor && id && (
        <ButtonLink className="justify-self-start" to={pagePath(`${editor}?id=${encodeURIComponent(id)}`)}>
          Open Editor
        </ButtonLink>
      )}
    </div>
  )
}

const Box = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className="grid gap-1 rounded-lg border border-line bg-sunken/60 px-3 py-2 text-sm">
    <h3 className="font-medium">{title}</h3>
    {children}
  </div>
)

interface ContractBoxProps {
  contract: SuiteContract
  automaticDeployment: AutomaticDeploymentStatus
}

/**
 * Joining an empty list gives an empty text, which is why `||` can supply "no files" or "none".
 * Only the first known limitation is shown, and the reason for a gate only when automatic
 * deployment isn't allowed.
 */
const ContractBox = ({ contract, automaticDeployment: { allowed, reason } }: ContractBoxProps) => (
  <Box title="Export Contract">
    <p className="wrap-anywhere">
      {contract.suiteName} emits {contract.filesEmitted.join(', ') || 'no files'}.
    </p>
    <p className="wrap-anywhere">Target: {contract.targetFoldersUnderLocaldata.join(', ') || 'none'}.</p>
    {contract.knownLimitations[0] && <p className="text-muted">{contract.knownLimitations[0]}</p>}
    {!allowed && reason && <p className="text-danger">Automatic deploy gated: {reason}</p>}
  </Box>
)

/**
 * Takes partial issues because those grouped by subject carry no `fixGuidance`, while the
 * informational ones do; the line with the fix appears only where there is one. An issue without a
 * severity is shown as a warning. The index is the key, since two issues may have the same
 * message.
 */
const IssueSection = ({ title, issues }: { title: string; issues: readonly Partial<GuidedIssue>[] }) => (
  <ReportSection title={title} count={issues.length}>
    {issues.map(({ severity, message, fixGuidance, fileName }, index) => (
      <Notice key={index} tone={severity ?? 'warning'} className="px-3 py-2 text-sm">
        <p>{message}</p>
        {fixGuidance && <p className="text-muted">Fix: {fixGuidance}</p>}
        {fileName && (
          <p className="text-muted">
            File: <code>{fileName}</code>
          </p>
        )}
      </Notice>
    ))}
  </ReportSection>
)
