import { keepPreviousData, queryOptions, useQuery } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { queryCache } from '#ui/data/queryCache.ts'
import { ALL_RECORDS, asksForSomething, runSearch, type SearchTerms } from './runSearch.ts'

const QUIET_BEFORE_SEARCH = 300

const searchFor = (terms: SearchTerms) =>
  queryOptions({ queryKey: ['search', terms], queryFn: () => runSearch(terms), enabled: asksForSomething(terms) })

/** The search of a page whose address brings a text. Only the answer to the newest terms is ever shown. */
export function useSearch(addressText: string) {
  const [terms, setTerms] = useState<SearchTerms>({ ...ALL_RECORDS, query: addressText })
  const [asked, setAsked] = useState(terms)
  const [followedText, setFollowedText] = useState(addressText)
  if (addressText !== followedText) {
    setFollowedText(addressText)
    setTerms({ ...terms, query: addressText })
  }

  useEffect(() => {
    const timer = setTimeout(() => setAsked(terms), QUIET_BEFORE_SEARCH)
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
      setAsked(next)
    },
    /** The first hit of the terms as they stand, also when they are not searched yet. */
    findFirst: async () => {
      setAsked(terms)
      return asksForSomething(terms) ? (await queryCache.fetchQuery(searchFor(terms)))[0] : undefined
    },
  }
}
