/*
 * Shows the shared editor page, set up for Incarnate powers.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { INCARNATE_EDITOR } from './editor.tsx'
import './incarnates.css'

export const CreateIncarnatePower = () => <EditorPage suite={INCARNATE_EDITOR} />
