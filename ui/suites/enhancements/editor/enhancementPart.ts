import type { AnalyzedEnhancement } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'

/** What each part of the card gets of its enhancement. */
export interface EnhancementPartProps {
  enhancement: AnalyzedEnhancement
  index: number
  operations: EnhancementSetEditorState['operations']
}
