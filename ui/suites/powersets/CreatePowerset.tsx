/*
 * Binds the shared editor page to the powerset suite's settings.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { POWERSET_EDITOR } from './editor.tsx'

export const CreatePowerset = () => <EditorPage suite={POWERSET_EDITOR} />
