import { useLayoutEffect, useRef } from 'react'
import { useLocation, useNavigationType } from 'react-router'

const positions = new Map<string, number>()

/**
 * A page that one goes to starts at its top, one that one goes back to where it was left. The area takes the focus,
 * so that the keys scroll it, unless the page has given it to a field of its own.
 */
export function usePageScroll() {
  const area = useRef<HTMLElement>(null)
  const { key } = useLocation()
  const navigation = useNavigationType()

  useLayoutEffect(() => {
    const element = area.current
    if (!element || navigation === 'REPLACE') return
    element.scrollTop = navigation === 'POP' ? (positions.get(key) ?? 0) : 0
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true })
  }, [key, navigation])

  const onScroll = () => {
    if (area.current) positions.set(key, area.current.scrollTop)
  }
  return { ref: area, onScroll }
}
