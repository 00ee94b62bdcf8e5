import { createHash } from 'node:crypto'
import type { DeployAnswers, GoneAnswer, GoneNames, ToldNames } from '#bridge/launcherChannels.ts'
import { FailureWithFields } from '#host/answer.ts'
import { isMergedInto, isStringTable } from '#ui/defs/merge/sharedFiles.ts'
import { listInWords, withoutTold } from '#ui/export/write/describeBlocks.ts'
import { collator } from '#ui/records/collation.ts'
import { listClasses } from '../merge/classFiles.ts'
import { type NamedText, type PlacedText, recordOf } from '../merge/earlierDeploys.ts'
import type { DeployPlan } from '../merge/planDeploy.ts'
import { spelledIn } from '../merge/spelledIn.ts'
import { fileNameOf } from '../places.ts'

/** Thrown before anything is written, for the page to ask the user. Its fields are part of the report. */
export class DeployQuestion extends FailureWithFields {
  override name = 'DeployQuestion'
}

/** What the user reads about a text: its name as the server spells it, or the whole line of a string table. */
function nameText({ place, name, text }: NamedText): string {
  const filename = fileNameOf(place)
  if (!isMergedInto(filename)) return filename
  if (isStringTable(filename)) return text
  // A power has its level in the list of its set, and everything else in a block of its own.
  return `${/^Powers\s/i.test(text) ? 'the level of ' : ''}${spelledIn(text, name)}`
}

/** Where a text came from, if not from this folder. */
function originOf({ place, from, isServersOwn }: NamedText): string {
  if (from) return ` (from ${from})`
  const filename = fileNameOf(place)
  return isServersOwn ? ` (the server's own${isMergedInto(filename) ? `, in ${filename}` : ''})` : ''
}

const nameTexts = (texts: readonly NamedText[]) =>
  [...new Set(texts.map(text => nameText(text) + originOf(text)))].toSorted(collator.compare)

const nameClass = ({ place, text }: PlacedText) =>
  `${spelledIn(text, listClasses(text)[0] ?? '')} (in ${fileNameOf(place)})`

const nameGone = ({ unexported }: DeployPlan, answer: GoneAnswer): GoneNames[] =>
  unexported.map(({ folder, texts, restored }) => ({
    folder,
    names: [
      ...listInWords(texts),
      ...listInWords(restored).map(name => (answer === 'keep' ? name : `${name} (back to the server's own)`)),
    ],
  }))

const idOf = (question: object) => createHash('sha256').update(JSON.stringify(question)).digest('hex').slice(0, 16)

/** Throws a question if the exports may have been in another folder at earlier deploys. */
export function askWhetherMoved({ movedFrom }: DeployPlan): void {
  if (!movedFrom) return
  const { folder, machine } = movedFrom
  throw new DeployQuestion(`Have you moved your folder of creations? It may be the one from ${folder} on ${machine}.`, {
    movedFrom: { folder, machine, record: recordOf(folder, machine) },
  })
}

/** Throws the next question that the user has to answer before the deploy, if there is one. */
export function askFirst(plan: DeployPlan, { changed, gone, seen }: DeployAnswers): void {
  const isUnseen = (question: string) => seen !== undefined && !seen.includes(question)
  const [aboutChanged, aboutGone] = [idOf(plan.asked), idOf(plan.unexported)]
  if (plan.asked.length > 0 && (changed === 'ask' || (changed && isUnseen(aboutChanged)))) {
    const names = nameTexts(plan.asked)
    const message = `The server has this in another version than yours: ${names.join('; ')}.`
    throw new DeployQuestion(message, { changed: names, question: aboutChanged })
  }
  if (plan.unexported.length > 0 && (gone === 'ask' || (gone === 'take-out' && isUnseen(aboutGone)))) {
    const names = nameGone(plan, gone)
    const all = names.flatMap(group => group.names)
    throw new DeployQuestion(`The server still has what you no longer export: ${all.join('; ')}.`, {
      gone: names,
      question: aboutGone,
    })
  }
}

/** Lists what a deploy has kept or removed, where the user may expect something else. */
export function tellNames(plan: DeployPlan, { gone = 'keep' }: DeployAnswers): ToldNames[] {
  const restored = plan.unexported.flatMap(group => group.restored)
  const told = [
    {
      sentence:
        'The server has this in another version, so it stays. To be asked again, change yours, export it and deploy',
      names: nameTexts(plan.keptOnServer.filter(text => !text.isFollowed)),
    },
    {
      sentence: 'You export this as the server once had it. The server has another version by now, and it stays',
      names: nameTexts(plan.keptOnServer.filter(text => text.isFollowed)),
    },
    {
      sentence:
        'The server has other content in these files, so yours were left out. Give each class a file with its own name and nothing else there, then deploy again',
      names: plan.sharingFile.map(nameClass),
    },
    {
      sentence: 'The server has none of this, so your overrides of it were left out',
      names: plan.missing,
    },
    {
      sentence:
        gone === 'keep' ? 'No longer exported, and kept on the server' : 'Taken out, since it is no longer exported',
      names: nameGone(plan, gone).flatMap(({ names }) => names),
    },
    {
      sentence: 'No longer exported, but kept, since somebody has changed it on the server',
      names: listInWords(plan.changed),
    },
    {
      sentence: 'No longer exported, but kept, since the server had it before any deploy',
      names: listInWords(withoutTold(plan.serversOwn, [...restored, ...plan.changed])),
    },
  ]
  const stale = {
    sentence: 'These exported files still name what was taken out. Export them again, then deploy once more',
    names: plan.stale,
  }
  return [...told, stale].filter(({ names }) => names.length > 0)
}

export const inOneLine = ({ sentence, names }: ToldNames): string =>
  names.length > 0 ? `${sentence}: ${names.join('; ')}.` : sentence
