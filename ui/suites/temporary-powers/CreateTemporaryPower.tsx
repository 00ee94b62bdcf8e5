/*
 * Opens the shared editor page with the setup for temporary powers.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { TEMPORARY_POWER_EDITOR } from './editor.tsx'

export const CreateTemporaryPower = () => <EditorPage suite={TEMPORARY_POWER_EDITOR} />
