/*
 * Answers the page's questions about the folders that content is deployed with: whether a bin or
 * City Hall folder is complete, which ones a tree contains, and the launch of City Hall itself. A
 * validation goes from the payload through the path check to `gatherEvidence`, whose findings are
 * spread into the answer beside a status and a message. Validators describe a missing or refused
 * folder in their answer, while the scan and the launch throw and leave the error to `answer`.
 */
import { access } from 'node:fs/promises'
import type { CityHallValidation, DirectBinValidation, EvidenceHit } from '#bridge/launcherChannels.ts'
import { type Payload, answer, readPayload, readText, requireText } from '../answer.ts'
import { granted } from '../hostSecurity.ts'
import { readTextFile } from '../readFile.ts'
import type { HostServices } from '../services.ts'
import { CITY_HALL_EVIDENCE, DIRECT_BIN_EVIDENCE, type Findings, gatherEvidence } from './evidence.ts'
import { readMaxDepth } from './folderWalk.ts'
import { openWithSystem } from './openWithSystem.ts'
import { scanForProviders } from './providerScan.ts'

type Resolved = NonNullable<DirectBinValidation['resolved']>

/**
 * Gives all four paths or null, never a partial set. Testing each hit also lets the compiler treat
 * it as present below.
 */
function resolveBinFolder({ evidence }: Findings<'serverBinner' | 'clientBinner' | 'localData' | 'serverData'>) {
  const { serverBinner, clientBinner, localData, serverData } = evidence
  if (!serverBinner || !clientBinner || !localData || !serverData) return null
  const resolved: Resolved = {
    serverBinnerExe: serverBinner.path,
    clientBinnerExe: clientBinner.path,
    localDataRoot: localData.path,
    serverDataRoot: serverData.path,
  }
  return resolved
}

async function checkBinFolder(binFolder: string): Promise<DirectBinValidation> {
  const findings = await gatherEvidence(binFolder, DIRECT_BIN_EVIDENCE)
  const resolved = resolveBinFolder(findings)
  const message = resolved
    ? 'Valid bin folder: server binner, client binner, localdata, and serverdata all found.'
    : `Bin folder is missing required evidence: ${findings.missing.join(', ')}.`
  // `ok`, `status` and `message` all follow from `resolved`, so they can't disagree. `findings`
  // adds `evidence` and `missing`, which tell the page what was lacking.
  return { ok: resolved !== null, status: resolved ? 'VALID' : 'INCOMPLETE', binFolder, ...findings, resolved, message }
}

/** The folder that City Hall deploys from, according to its own settings; empty if they don't say. */
async function readContentToDeploy(config: EvidenceHit | undefined): Promise<string> {
  if (!config) return ''
  try {
    const settings = readPayload(JSON.parse(await readTextFile(config.path)))
    // `||` passes over an empty text too: with `ContentToDeployRoot` empty and `DeploymentRoot`
    // set to `D:\Deploy`, the answer is `D:\Deploy`.
    return readText(settings.ContentToDeployRoot) || readText(settings.DeploymentRoot)
  } catch {
    // A config that can't be read or parsed gives the same answer as one that names no folder. The
    // validation therefore still completes, and the folder's status doesn't depend on what the
    // config says.
    return ''
  }
}

/**
 * The order of the tests matters: the second and third may each assume that the other item is
 * absent, and the last is reached only when both are.
 */
function cityHallMessage({ evidence, missing }: Findings<'executable' | 'config'>): string {
  if (evidence.executable && evidence.config) {
    return 'Valid City Hall folder: executable and automator config both found.'
  }
  if (evidence.executable) {
    return 'City Hall executable found, but coh-binning-automator.config.json was not. You can still launch City Hall manually.'
  }
  if (evidence.config) return 'City Hall automator config found, but CityHall.exe was not in this folder.'
  return `City Hall folder is missing: ${missing.join(', ')}.`
}

async function checkCityHall(cityHallFolder: string): Promise<CityHallValidation> {
  const findings = await gatherEvidence(cityHallFolder, CITY_HALL_EVIDENCE)
  // `ok` needs the executable and the config, `launchable` just the executable. A folder with
  // `CityHall.exe` alone is thus `INCOMPLETE` but can be launched.
  const ok = findings.missing.length === 0
  return {
    ok,
    status: ok ? 'VALID' : 'INCOMPLETE',
    launchable: findings.evidence.executable !== undefined,
    cityHallFolder,
    ...findings,
    hasConfig: findings.evidence.config !== undefined,
    contentToDeploy: await readContentToDeploy(findings.evidence.config),
    message: cityHallMessage(findings),
  }
}

/**
 * For a folder that was never chosen, as opposed to one that was examined and found lacking. `as
 * const` keeps the status a literal type, which the validation types need.
 */
const notConfigured = (message: string, missing: string) => ({
  ok: false,
  status: 'NOT_CONFIGURED' as const,
  missing: [missing],
  message,
})

/**
 * The reason is given both as `error` and as `message`, so a page that shows only `message` still
 * tells why.
 */
const refused = (error: string) => ({ ok: false, status: 'INCOMPLETE' as const, error, message: error })

export function providerHandlers(services: HostServices) {
  const { security } = services

  async function validateDirectBin(input: unknown): Promise<DirectBinValidation> {
    const payload = readPayload(input)
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = readText(payload.binFolder)
    if (!sent) return notConfigured('No bin folder selected.', 'bin folder path')
    const scoped = security.assertPathAllowed(sent, 'validate-direct-bin')
    // The refusal becomes part of the answer, with an entry in `missing`, instead of an exception.
    return scoped.ok ? checkBinFolder(scoped.path) : { ...refused(scoped.error), missing: ['accessible bin folder'] }
  }

  async function validateCityHall(input: unknown): Promise<CityHallValidation> {
    const payload = readPayload(input)
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = readText(payload.cityHallFolder)
    if (!sent) return notConfigured('No City Hall folder selected.', 'City Hall folder path')
    const scoped = security.assertPathAllowed(sent, 'validate-city-hall')
    return scoped.ok ? checkCityHall(scoped.path) : refused(scoped.error)
  }

  async function scan(payload: Payload) {
    const sent = requireText(readText(payload.rootPath), 'Root path is required.')
    // The root to be scanned is itself registered before the path check; this handler doesn't read
    // `trustedRoots`.
    security.registerTrustedRoot(sent)
    const { path } = granted(security.assertPathAllowed(sent, 'scan-for-providers'))
    // The depth is 4 when none is sent and never more than 5: a request for 9 scans five levels
    // below the root.
    return scanForProviders(path, Math.min(readMaxDepth(payload.maxDepth, 4), 5))
  }

  async function launchCityHall(payload: Payload) {
    security.registerTrustedRoots(payload.trustedRoots)
    const sent = requireText(readText(payload.executablePath), 'City Hall executable path is required.')
    const { path } = granted(security.assertPathAllowed(sent, 'launch-city-hall'))
    // Rejects for a missing file, so the system isn't asked to open it and the success message
    // isn't returned.
    await access(path)
    await openWithSystem(services, path)
    return { message: 'City Hall launched. Configure paths there if needed, then Run Complete Workflow.' }
  }

  // The two validators are listed bare because they build the whole answer themselves, `ok`
  // included; the other two return only their data and are wrapped in `answer`.
  return {
    'launcher:validate-direct-bin': validateDirectBin,
    'launcher:validate-city-hall': validateCityHall,
    'launcher:scan-for-providers': answer(scan, 'The folder could not be scanned.'),
    'launcher:launch-city-hall': answer(launchCityHall, 'Could not launch City Hall.'),
  }
}
