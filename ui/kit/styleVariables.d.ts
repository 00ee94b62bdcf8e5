import 'react'

/** Lets `style` carry variables of the style sheet. */
declare module 'react' {
  interface CSSProperties {
    [name: `--${string}`]: string | number | undefined
  }
}
