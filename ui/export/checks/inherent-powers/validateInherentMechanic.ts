/*
 * Gathers the faults that an inherent mechanic would take into its export. Five checks get the
 * same record and each returns a list of issues, which the exported function joins in a fixed
 * order: names, scope, template, powers, stacks. No check reads another's result, so a fault in
 * one doesn't hide those in the others. The rules of a scope, of a single power and of a complete
 * chain come from neighbouring modules that are called here.
 */
import { type InherentMechanic, isStackCounter } from '#ui/records/inherent-powers/inherentMechanic.ts'
import { CHAIN_TEMPLATES, MECHANIC_SCOPE_IDS } from '#ui/records/inherent-powers/mechanics/mechanicEnumerations.ts'
import { getMechanicTemplate } from '#ui/records/inherent-powers/mechanics/mechanicTemplates.ts'
import { makeIssue, type ValidationIssue } from '../validationIssue.ts'
import { validateChainCompleteness } from './chainCompleteness.ts'
import { GATE_CHECKS } from './mechanicGates.ts'
import { validateMechanicPower } from './mechanicPowerCheck.ts'
import { validateDefExpression } from './validateDefExpression.ts'

const error = (group: string, message: string, field?: string) =>
  makeIssue('error', group, message, field ? { field } : {})

/**
 * The pattern rejects an empty name too, so `message` is chosen first to tell the two faults
 * apart. A leading digit passes, a leading underscore doesn't.
 */
function checkNames({ name, displayName }: InherentMechanic): ValidationIssue[] {
  const message = !name
    ? 'Inherent power requires an internal name.'
    : `Inherent power name "${name}" must be a def-safe identifier (letters, digits, underscores).`
  const unnamed = 'Inherent power has no display name; .ms strings will fall back to the internal name.'
  return [
    ...(/^[A-Za-z0-9]\w*$/.test(name) ? [] : [error('Naming', message, 'name')]),
    ...(displayName ? [] : [makeIssue('warning', 'Naming', unnamed, { field: 'displayName' })]),
  ]
}

function checkScope(mechanic: InherentMechanic): ValidationIssue[] {
  const check = GATE_CHECKS.get(mechanic.scope)
  if (check) return check(mechanic)
  // Reached when no gate check is registered for the scope: an empty one gets a request to choose,
  // a filled one the list of known ids.
  if (!mechanic.scope) return [error('Scope Gate', 'Choose who gets this inherent power.', 'scope')]
  return [
    error('Scope Gate', `Unknown scope "${mechanic.scope}" (expected ${MECHANIC_SCOPE_IDS.join(', ')}).`, 'scope'),
  ]
}

function checkTemplate({ chainTemplate, templateId, scope }: InherentMechanic): ValidationIssue[] {
  const template = getMechanicTemplate(templateId)
  // Stays falsy when the id leads to no template, so such an id gets no issue here.
  const isUnfit = template && !template.scopes.some(supported => supported === scope)
  return [
    ...(CHAIN_TEMPLATES.includes(chainTemplate)
      ? []
      : [error('Chain Completeness', `Unknown chain template "${chainTemplate}".`)]),
    ...(isUnfit
      ? [
          error(
            'Scope Gate',
            `Template "${template.label}" does not support scope "${scope}" (supports: ${template.scopes.join(', ')}).`,
            'templateId',
          ),
        ]
      : []),
  ]
}

function checkPowers(mechanic: InherentMechanic): ValidationIssue[] {
  const { powers } = mechanic
  // Returns early, so a chain without powers gets this one error and not those of the completeness
  // check as well.
  if (powers.length === 0) return [error('Chain Completeness', 'Inherent power has no component powers.', 'templateId')]
  const paths = powers.map(({ path }) => path.toLowerCase())
  // `indexOf` finds the first equal path, so the later ones are reported: of Set.A, Set.B and
  // set.a it is the third, as 0 < 2. Empty paths don't count as duplicates.
  return [
    ...powers.flatMap((power, index) => [
      ...validateMechanicPower(power),
      ...(power.path && paths.indexOf(power.path.toLowerCase()) < index
        ? [error('Naming', `Duplicate power path "${power.path}" in chain.`)]
        : []),
    ]),
    ...validateChainCompleteness(mechanic),
  ]
}

function checkStacks({ chainTemplate, powers, injection }: InherentMechanic): ValidationIssue[] {
  if (chainTemplate !== 'stacks') return []
  return [
    ...powers
      .filter(power => isStackCounter(power) && power.numAllowed === null)
      .map(({ path }) => error('Power Fields', `Stack counter "${path}" must set NumAllowed (>= 1).`)),
    ...(injection?.highlightEval ? validateDefExpression(injection.highlightEval, 'Injection HighlightEval') : []),
  ]
}

/** Whether a mechanic would work: its names, who receives it, and every power of its chain. */
export const validateInherentMechanic = (mechanic: InherentMechanic): ValidationIssue[] =>
  [checkNames, checkScope, checkTemplate, checkPowers, checkStacks].flatMap(check => check(mechanic))
