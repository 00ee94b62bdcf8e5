import { type Answer, askOrReturn } from '#ui/kit/dialogs/askUser.ts'

/** The records that a save affects because they refer to the saved one, each as a text to show. */
export interface Consequences {
  /** Records whose references can be updated to the new name. */
  followers: readonly string[]
  /** Records that refer to a part that the save removes. */
  losers: readonly string[]
  /** The classes that look for a powerset in the category that it leaves. */
  leftClasses: readonly string[]
}

const listOfUses = (heading: string, labels: readonly string[]) =>
  labels.length > 0 && (
    <section>
      {heading}
      <ul className="mt-1 list-disc pl-5">
        {labels.map((label, index) => (
          <li key={index}>{label}</li>
        ))}
      </ul>
    </section>
  )

/** Asks whether to update the followers' references. Returns undefined if the user cancels: then nothing is saved. */
export async function askToFollow(title: string, consequences: Consequences): Promise<Answer> {
  const { followers, losers, leftClasses } = consequences
  const canFollow = followers.length > 0
  if (!canFollow && losers.length + leftClasses.length === 0) return false

  const answer = await askOrReturn({
    title,
    description: (
      <div className="grid gap-3">
        {listOfUses('These name it, and would lead nowhere:', followers)}
        {listOfUses('These name what is gone, and will lead nowhere:', losers)}
        {listOfUses('These look for it where it was, and will no longer have it:', leftClasses)}
      </div>
    ),
    ...(canFollow
      ? { confirmLabel: 'Give them the new name', cancelLabel: 'Leave them as they are', danger: false }
      : { confirmLabel: 'Save all the same' }),
  })
  return canFollow || answer ? answer : undefined
}
