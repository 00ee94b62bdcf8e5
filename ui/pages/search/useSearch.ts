import { keepPreviousData, queryOptions, useQuery } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { queryCache } from '#ui/data/queryCache.ts'
import { isFields } from '#ui/records/looseValue.ts'
import { readSavedSearch } from '#ui/records/savedSearch.ts'
import { ALL_RECORDS, asksForSomething, runSearch, type SearchTerms } from './runSearch.ts'

const QUIET_BEFORE_SEARCH = 300

const searchFor = (terms: SearchTerms) =>
  queryOptions({ queryKey: ['search', terms], queryFn: () => runSearch(terms), enabled: asksForSomething(terms) })

/** The terms of an earlier visit, which the browser's history returns; those of a new visit without any. */
function termsOf(state: unknown, query: string): SearchTerms {
  const { entityTypes, filters } = isFields(state) && state.filters ? readSavedSearch(state) : ALL_RECORDS
  return { query, entityTypes, filters }
}

/**
 * The search of a page whose address has its text, and whose place in the browser's history has the rest, so that
 * whoever comes back from a hit finds it as it was. Only the answer to the newest terms is ever shown.
 */
export function useSearch() {
  const [address, setAddress] = useSearchParams()
  const addressText = address.get('q') ?? ''
  const { state } = useLocation()
  const [terms, setTerms] = useState(() => termsOf(state, addressText))
  const [asked, setAsked] = useState(terms)
  const [followedText, setFollowedText] = useState(addressText)
  const [written, setWritten] = useState(terms)
  if (addressText !== followedText) {
    setFollowedText(addressText)
    // What comes back from here may be older than what has been typed since.
    if (addressText !== written.query) setTerms({ ...terms, query: addressText })
  }

  function ask(next: SearchTerms) {
    setAsked(next)
    if (next === written) return
    setWritten(next)
    setAddress(next.query ? { q: next.query } : {}, { replace: true, preventScrollReset: true, state: next })
  }
  const askLater = useEffectEvent(ask)
  useEffect(() => {
    const timer = setTimeout(() => askLater(terms), QUIET_BEFORE_SEARCH)
    return () => clearTimeout(timer)
  }, [terms])

  // What was found stays in sight until the next answer is there.
  const { data } = useQuery({ ...searchFor(asked), placeholderData: keepPreviousData })
  return {
    terms,
    /** What was found, or undefined while the first answer is on its way. */
    hits: asksForSomething(asked) ? data : undefined,
    isIdle: !asksForSomething(terms),
    /** Searches once typing has paused. */
    type: (query: string) => setTerms({ ...terms, query }),
    searchNow: (next: SearchTerms) => {
      setTerms(next)
      ask(next)
    },
    /** The first hit of the terms as they stand, also when they are not searched yet. */
    findFirst: async () => {
      ask(terms)
      return asksForSomething(terms) ? (await queryCache.fetchQuery(searchFor(terms)))[0] : undefined
    },
  }
}
