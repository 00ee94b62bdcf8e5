import { type Answer, askOrReturn } from '#ui/kit/dialogs/askUser.ts'

/** Asks what to do with records and icons that have changed since a backup was made. Undefined means to import nothing. */
export const askToGoBack = (names: readonly string[]): Promise<Answer> =>
  askOrReturn({
    title: 'Keep your newer work?',
    description: (
      <div className="grid gap-3">
        <p>{names.length === 1 ? 'This is' : `These ${names.length} are`} newer here than in the file:</p>
        <ul className="max-h-60 list-disc overflow-auto rounded-lg border border-line py-2 pl-8" tabIndex={0}>
          {names.map((name, index) => (
            <li key={index}>{name || 'Unnamed'}</li>
          ))}
        </ul>
        <p>Everything else in the file is imported either way. Press Escape to import nothing.</p>
      </div>
    ),
    confirmLabel: 'Go Back to the File',
    cancelLabel: 'Keep My Newer Work',
  })
