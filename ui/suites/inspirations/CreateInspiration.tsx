/*
 * Shows the shared editor page with the suite for inspirations.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { INSPIRATION_EDITOR } from './editor.tsx'

export const CreateInspiration = () => <EditorPage suite={INSPIRATION_EDITOR} />
