/*
 * Sums up a mechanic in a row of pills: its name, scope, template, number of powers and the
 * outcome of its checks. The findings come from the caller, and nothing is checked here.
 */
import { counted } from '#ui/kit/counted.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { splitIssuesBySeverity } from '#ui/records/checks/editorChecks.ts'
import type { Finding } from '#ui/records/finding.ts'
import type { InherentMechanicRecord } from '#ui/records/inherent-powers/inherentMechanicRecord.ts'
import { getMechanicTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'

/**
 * Shows the gravest level only. Two errors and five warnings give a pill with two errors, and the
 * warnings appear once the errors are gone.
 */
function Verdict({ issues }: { issues: readonly Finding[] }) {
  const { errors, warnings } = splitIssuesBySeverity(issues)
  if (errors.length > 0) return <StatusPill variant="error">{counted(errors.length, 'error')}</StatusPill>
  if (warnings.length > 0) return <StatusPill variant="warning">{counted(warnings.length, 'warning')}</StatusPill>
  return <StatusPill variant="success">valid</StatusPill>
}

/** A summary of the mechanic, shown in every step. */
export function MechanicSummary({ record, issues }: { record: InherentMechanicRecord; issues: readonly Finding[] }) {
  const { name, scope, templateId, powers } = record.mechanic
  // May find nothing, in which case the template's pill is left out.
  const template = getMechanicTemplate(templateId)
  // A mechanic without powers has no chain to sum up yet, so even its name is not shown.
  if (powers.length === 0) return null
  return (
    <div className="tm-row mt-1">
      <StatusPill className="font-mono">{name || 'unnamed'}</StatusPill>
      <StatusPill>{scope}</StatusPill>
      {template && <StatusPill>{template.label}</StatusPill>}
      <StatusPill>{counted(powers.length, 'power')}</StatusPill>
      <Verdict issues={issues} />
    </div>
  )
}
