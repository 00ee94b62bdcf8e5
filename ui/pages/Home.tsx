import { APP_DESCRIPTION, APP_NAME, APP_SUBTITLE } from '#ui/kit/appIdentity.ts'

export function Home() {
  return (
    <div>
      <p>{APP_SUBTITLE}</p>
      <h1>{APP_NAME}</h1>
      <p>{APP_DESCRIPTION}</p>
    </div>
  )
}
