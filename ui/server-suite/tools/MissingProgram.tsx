/*
 * Warns that a program was not found and names the path where it was expected.
 */
import { Notice } from '#ui/kit/Notice.tsx'

export const MissingProgram = ({ reason, path }: { reason: string; path: string }) => (
  <Notice tone="warning">
    <p>
      {reason} Expected executable: <code className="break-words">{path}</code>
    </p>
  </Notice>
)
