import { useEffect, useState } from 'react'
import type { SearchHit } from '#ui/pages/search/searchHit.ts'

const QUIET_BEFORE_SEARCH = 300

interface Answer {
  hits: readonly SearchHit[]
  /** The text that these hits belong to. */
  text: string
  /** The text of the last search that has ended, even if it failed. */
  asked: string
}

/** Searches for a text when typing has paused. The results of an older search are ignored. */
export function useQuickSearch(text: string) {
  const [answer, setAnswer] = useState<Answer>({ hits: [], text: '', asked: '' })

  useEffect(() => {
    if (!text.trim()) return
    let isWanted = true
    const search = async () => {
      try {
        const { quickSearch } = await import('#ui/pages/search/quickSearch.ts')
        const hits = await quickSearch(text)
        if (isWanted) setAnswer({ hits, text, asked: text })
      } catch (error) {
        console.error('Search failed:', error)
        if (isWanted) setAnswer(before => ({ ...before, asked: text }))
      }
    }
    const timer = setTimeout(() => void search(), QUIET_BEFORE_SEARCH)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [text])

  const isBlank = !text.trim()
  return {
    hits: isBlank ? [] : answer.hits,
    isSearching: !isBlank && answer.asked !== text,
    /** The hits, unless they belong to an earlier text. */
    hitsForText: answer.text === text ? answer.hits : [],
  }
}
