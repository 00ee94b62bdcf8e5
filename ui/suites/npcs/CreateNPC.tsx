/*
 * Shows the shared editor page, set up for NPCs.
 */
import { EditorPage } from '#ui/tools/editor/EditorPage.tsx'
import { NPC_EDITOR } from './editor.tsx'

export const CreateNPC = () => <EditorPage suite={NPC_EDITOR} />
