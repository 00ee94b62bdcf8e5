import { useLayoutEffect, useRef } from 'react'
import { useLocation, useNavigationType } from 'react-router'

const positions = new Map<string, number>()

/**
 * Shows a new page from its top. After Back or Forward, the page is scrolled to where the user left it. The scroll area
 * also gets the focus, so that the arrow keys scroll it, unless the page has focused one of its fields.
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
