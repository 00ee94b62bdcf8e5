/*
 * Keeps two old pages working by sending their visitors on to the animation library or the
 * animation editor. Both use one component, which navigates as soon as it is mounted and shows a
 * heading, a text and a link to the same place.
 */
import { useEffect } from 'react'
import { Link, useNavigate } from 'react-router'
import { PageContainer } from '#ui/kit/PageContainer.tsx'
import { type PageName, pagePath } from '#ui/kit/pages.ts'

interface MovedPageProps {
  to: PageName
  heading: string
  text: string
  link: string
}

/** An old page that leads to the page that replaced it. */
function MovedPage({ to, heading, text, link }: MovedPageProps) {
  const navigate = useNavigate()
  const path = pagePath(to)
  // Replaces the history entry, since the Back button would otherwise return here and be sent on
  // again. The void keeps the effect from returning the result of navigate, as React takes a
  // returned value for a cleanup function.
  useEffect(() => void navigate(path, { replace: true }), [navigate, path])
  return (
    <PageContainer className="grid gap-3">
      <h1 className="text-2xl font-semibold">{heading}</h1>
      <p>{text}</p>
      <Link to={path} replace>
        {link}
      </Link>
    </PageContainer>
  )
}

export const ManagePFXCollections = () => (
  <MovedPage
    to="ManageAnimations"
    heading="Opening Animation Library"
    text="PFX assets are managed through Animation Creation and exported through the official Server Suite route."
    link="Go to Animation Library"
  />
)

export const CreatePFXCollection = () => (
  <MovedPage
    to="CreateAnimation"
    heading="Opening Animation Creation"
    text="PFX exports are handled by the Animation Creation suite and the Server Suite readiness pipeline."
    link="Go to Animation Creation"
  />
)
