/*
 * Shows the shared editor page, set up for animations.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { ANIMATION_EDITOR } from './editor.tsx'

export const CreateAnimation = () => <EditorPage suite={ANIMATION_EDITOR} />
