/*
 * Shows the shared editor page, set up with the archetype suite.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { ARCHETYPE_EDITOR } from './editor.tsx'

export const CreateArchetype = () => <EditorPage suite={ARCHETYPE_EDITOR} />
