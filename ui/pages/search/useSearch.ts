import { keepPreviousData, queryOptions, useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { queryCache } from '#ui/data/queryCache.ts'
import { isFields } from '#ui/records/looseValue.ts'
import { readSavedSearch } from '#ui/records/savedSearch.ts'
import { ALL_RECORDS, canSearch, runSearch, type SearchTerms } from './runSearch.ts'

const QUIET_BEFORE_SEARCH = 300

const searchFor = (terms: SearchTerms) =>
  queryOptions({ queryKey: ['search', terms], queryFn: () => runSearch(terms), enabled: canSearch(terms) })

/** Returns the terms that the browser's history has kept for this page, or those of a new search. */
function termsOf(state: unknown, query: string): SearchTerms {
  const { entityTypes, filters } = isFields(state) && state.filters ? readSavedSearch(state) : ALL_RECORDS
  return { query, entityTypes, filters }
}

/**
 * The state of the search page. The text is kept in the address, and the filters in the browser's history, so that the
 * user finds both again after a look at a result.
 */
export function useSearch() {
  const [address, setAddress] = useSearchParams()
  const addressText = address.get('q') ?? ''
  const { state } = useLocation()
  const [terms, setTerms] = useState(() => termsOf(state, addressText))
  const [searchedTerms, setSearchedTerms] = useState(terms)
  const [lastAddressText, setLastAddressText] = useState(addressText)
  const [termsInAddress, setTermsInAddress] = useState(terms)
  if (addressText !== lastAddressText) {
    setLastAddressText(addressText)
    // Ignores changes that this page has made itself, because the user may have typed more since then.
    if (addressText !== termsInAddress.query) setTerms({ ...terms, query: addressText })
  }

  function search(next: SearchTerms) {
    setSearchedTerms(next)
    if (next === termsInAddress) return
    setTermsInAddress(next)
    setAddress(next.query ? { q: next.query } : {}, { replace: true, preventScrollReset: true, state: next })
  }
  const searchLater = useEffectEvent(search)
  useEffect(() => {
    const timer = setTimeout(() => searchLater(terms), QUIET_BEFORE_SEARCH)
    return () => clearTimeout(timer)
  }, [terms])

  // The old results stay visible until the new ones arrive.
  const { data } = useQuery({ ...searchFor(searchedTerms), placeholderData: keepPreviousData })
  return {
    terms,
    /** The results, or undefined while the first search runs. */
    hits: canSearch(searchedTerms) ? data : undefined,
    isIdle: !canSearch(terms),
    /** Searches once typing has paused. */
    type: (query: string) => setTerms({ ...terms, query }),
    searchNow: (next: SearchTerms) => {
      setTerms(next)
      search(next)
    },
    /** Returns the first result for the current terms, even if they have not been searched yet. */
    findFirst: async () => {
      search(terms)
      return canSearch(terms) ? (await queryCache.fetchQuery(searchFor(terms)))[0] : undefined
    },
  }
}
