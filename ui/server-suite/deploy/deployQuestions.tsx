/*
 * Turns the result of a deploy or rollback that stopped to ask into a dialog. The two find
 * functions only read the result and return a function; the dialog opens when the caller calls
 * that. A deploy question resolves to the one part of DeployAnswers that it settles, which
 * runPipeline merges into its answers before it runs the pipeline again and looks for the next
 * question. The rollback question is a plain yes or no.
 */
import type { DeployAnswers, MovedFolder } from '#bridge/launcherChannels.ts'
import { askOrReturn, askUser } from '#ui/kit/dialogs/askUser.ts'
import { fieldsOf, isFields, textOf, textsOf, toNumberOr } from '#ui/records/looseValue.ts'
import { ChangedSince } from './ChangedSince.tsx'
import { WhatHasChanged } from './WhatHasChanged.tsx'
import { WhatHasMoved } from './WhatHasMoved.tsx'
import { WhatIsGone } from './WhatIsGone.tsx'

/** Asks the user. Returns undefined if the user cancels the deploy. */
type Ask = () => Promise<DeployAnswers | undefined>

/**
 * Takes record out of the props because the dialog doesn't show it: it is the answer itself. Yes
 * sends the record back, No sends 'no'.
 */
async function askWhetherMoved({ record, ...earlier }: MovedFolder): ReturnType<Ask> {
  const isMoved = await askOrReturn({
    title: 'Have you moved your folder of creations?',
    description: <WhatHasMoved {...earlier} />,
    confirmLabel: 'Yes',
    cancelLabel: 'No',
    danger: false,
  })
  // Keep undefined apart from false: false is the No button and lets the deploy go on, while
  // undefined cancels it.
  return isMoved === undefined ? undefined : { moved: isMoved ? record : 'no' }
}

async function askAboutChanged(names: readonly string[]): ReturnType<Ask> {
  const isReplaced = await askOrReturn({
    title: 'Replace what the server has?',
    description: <WhatHasChanged names={names} />,
    confirmLabel: 'Put mine in its place',
    cancelLabel: 'Keep the server’s',
  })
  return isReplaced === undefined ? undefined : { changed: isReplaced ? 'replace' : 'keep' }
}

async function askAboutGone(gone: Parameters<typeof WhatIsGone>[0]['gone']): ReturnType<Ask> {
  const isTakenOut = await askOrReturn({
    title: 'Take out what you no longer export?',
    description: <WhatIsGone gone={gone} />,
    confirmLabel: 'Take out',
    cancelLabel: 'Keep on the server',
  })
  return isTakenOut === undefined ? undefined : { gone: isTakenOut ? 'take-out' : 'keep' }
}

/** Returns a function that asks what a deploy wants to know before it writes; undefined if it has no question. */
export function findQuestion({ movedFrom, changed, gone }: Readonly<Record<string, unknown>>): Ask | undefined {
  // One question is asked at a time, in the order moved, changed, gone. With two changed names and
  // one gone group, the user is asked about the names now, and about the group only if the next
  // run reports it again.
  if (isFields(movedFrom)) {
    const { folder, machine, record } = movedFrom
    return () => askWhetherMoved({ folder: textOf(folder), machine: textOf(machine), record: textOf(record) })
  }
  const names = textsOf(changed)
  if (names.length > 0) return () => askAboutChanged(names)
  if (!Array.isArray(gone) || gone.length === 0) return undefined
  const groups = gone.map(fieldsOf).map(group => ({ folder: textOf(group.folder), names: textsOf(group.names) }))
  return () => askAboutGone(groups)
}

/**
 * Returns a function that asks before a rollback undoes what others have changed since the deploy. Returns undefined if
 * nobody has changed anything.
 */
export function findRollbackQuestion({ changed }: Readonly<Record<string, unknown>>) {
  // Here changed is an object with files, a count and clients, not the list of names that
  // findQuestion reads under the same key.
  if (!isFields(changed)) return undefined
  const since = {
    files: textsOf(changed.files),
    binned: toNumberOr(changed.binned, 0),
    lostClients: textsOf(changed.lostClients),
  }
  return () =>
    askUser({
      title: 'Roll back all the same?',
      description: <ChangedSince {...since} />,
      confirmLabel: 'Roll back',
    })
}
