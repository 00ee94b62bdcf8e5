import type { AnalyzedEnhancement } from '#ui/defs/enhancements/deriveAnalyses.ts'
import type { EnhancementSetEditorState } from '../useSetEditor.ts'

/** The props of each section in the card of an enhancement. */
export interface EnhancementPartProps {
  enhancement: AnalyzedEnhancement
  index: number
  operations: EnhancementSetEditorState['operations']
}
