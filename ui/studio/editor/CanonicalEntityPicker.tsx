/*
 * Finds powers or powersets by path and reports the chosen one through `onSelect`. Typed text
 * reaches the list in two stages: it is kept at once for the input, and after a short pause it
 * becomes the query that the search runs with. Results are cached for each kind and query. Enter
 * takes a shortcut past the pause and the list and runs a search of its own on the text as it
 * stands.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { ArrowLeft } from 'lucide-react'
import { useEffect, useState } from 'react'
import { Button } from '#ui/kit/Button.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { LoadingState } from '#ui/kit/LoadingState.tsx'
import { Notice } from '#ui/kit/Notice.tsx'
import { showWhole } from '#ui/kit/showWhole.ts'
import { StatusPill } from '#ui/kit/StatusPill.tsx'
import { getCanonicalPowerCount, searchCanonicalPowers } from '#ui/reference/canonicalPowers.ts'
import { listCanonicalPowersets } from '#ui/reference/canonicalPowersets.ts'
import type { OverridableEntityType } from '../changes/changeRecord.ts'

/**
 * Serves both as the search limit and as the test for the hint about more matches. A search with
 * exactly 100 matches shows the hint too, because a full list can't be told from a cut one.
 */
export const CANONICAL_PICKER_LIMIT = 100
/**
 * Counted from the last change of the text, not from the first.
 */
const SEARCH_DELAY_MS = 200

interface CanonicalEntityPickerProps {
  entityType: OverridableEntityType
  /**
   * Asked for every listed path on each render, so it should stay a cheap lookup.
   */
  isOverridden: (path: string) => boolean
  onSelect: (path: string) => void
  onBack: () => void
}

/**
 * `count` is a function so that the number of powers is read when the picker renders, not once
 * when this module is loaded.
 */
const WORDS = {
  power: {
    count: () => `${getCanonicalPowerCount().toLocaleString()} canonical powers`,
    kind: 'powers',
    placeholder: 'Search power paths, e.g. Blaster_Ranged.Fire_Blast.Flares',
  },
  powerset: {
    count: () => 'canonical Powersets',
    kind: 'powersets',
    placeholder: 'Search powerset paths, e.g. Blaster_Ranged.Fire_Blast',
  },
}

/**
 * Both searches take the same options, and the list relies on both returning entries with a `path`
 * and a `file`.
 */
const search = (entityType: OverridableEntityType, query: string) =>
  (entityType === 'power' ? searchCanonicalPowers : listCanonicalPowersets)({ query, limit: CANONICAL_PICKER_LIMIT })

/** Searches the game's powers or powersets. The old results are shown until the new ones arrive. */
export function CanonicalEntityPicker({ entityType, isOverridden, onSelect, onBack }: CanonicalEntityPickerProps) {
  const [text, setText] = useState('')
  // The text that is searched for. It trails `text` and is trimmed, so a space typed at the end
  // changes nothing and starts no new search.
  const [query, setQuery] = useState('')
  useEffect(() => {
    const timer = setTimeout(() => setQuery(text.trim()), SEARCH_DELAY_MS)
    // Every change of the text cancels the timer before it. Four letters typed 50 ms apart lead to
    // one search, 200 ms after the fourth. The cleanup also stops the timer when the picker is
    // closed.
    return () => clearTimeout(timer)
  }, [text])
  // The kind is part of the key because the same words give different results for powers and
  // powersets.
  const { data: found, error } = useQuery({
    queryKey: ['canonicalSearch', entityType, query],
    queryFn: async () => search(entityType, query),
    placeholderData: keepPreviousData,
  })
  const { count, kind, placeholder } = WORDS[entityType]
  // Enter opens the first match without waiting for the list.
  const openFirst = async () => {
    // Uses `text` and not `query`, which may lag behind: Enter pressed 50 ms after the last letter
    // still searches for the whole word. With an empty input nothing is opened, although the list
    // may show entries.
    const [first] = text.trim() ? await search(entityType, text) : []
    if (first) onSelect(first.path)
  }

  // The loading state appears only while there are no earlier results to keep on screen. The hint,
  // the empty message and the list all depend on `found`, so none of them shows before a search
  // has succeeded.
  return (
    <div className="grid gap-3">
      <div className="tm-row">
        <Button variant="quiet" size="small" className="-ml-2.5" onClick={onBack}>
          <ArrowLeft aria-hidden />
          Back to data types
        </Button>
        <StatusPill variant="info">{count()}</StatusPill>
      </div>
      <Input
        autoFocus
        type="search"
        aria-label={`Search canonical ${kind}`}
        placeholder={placeholder}
        value={text}
        onChange={setText}
        onKeyDown={event => {
          // The list reports a failed search.
          if (event.key === 'Enter') void openFirst().catch(() => undefined)
        }}
      />
      {error && <Notice tone="error">{error.message || 'Failed to read the canonical index.'}</Notice>}
      {!found && !error && <LoadingState label="Searching canonical data" />}
      {found && found.length >= CANONICAL_PICKER_LIMIT && (
        <p className="text-sm text-warning">
          Showing the first {CANONICAL_PICKER_LIMIT} matches — refine your search to narrow the list.
        </p>
      )}
      {found?.length === 0 && (
        <p className="py-6 text-center text-muted">
          No canonical {kind} match “{query}”.
        </p>
      )}
      {found && found.length > 0 && (
        <ul
          ref={showWhole}
          aria-label={`Canonical ${kind}`}
          className="-m-1 grid max-h-[min(520px,60dvh)] gap-1 overflow-y-auto p-1"
        >
          {found.map(({ path, file }) => (
            <li key={path}>
              <button
                type="button"
                className="flex w-full items-center gap-3 rounded-lg border border-line px-3 py-1.5 text-left font-mono text-sm hover:border-accent hover:bg-raised"
                onClick={() => onSelect(path)}
              >
                <span className="min-w-0 flex-1">
                  <span className="block truncate">{path}</span>
                  <small className="block truncate text-xs text-muted">{file}</small>
                </span>
                {isOverridden(path) && <StatusPill variant="active">overridden</StatusPill>}
              </button>
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
