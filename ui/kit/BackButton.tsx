import { useNavigate } from 'react-router'
import { Button } from './Button.tsx'

/** Goes one entry back in the history of pages. */
export function BackButton() {
  const navigate = useNavigate()
  return (
    <Button variant="quiet" className="justify-self-start" onClick={() => void navigate(-1)}>
      ← Back
    </Button>
  )
}
