import { ArrowLeft } from 'lucide-react'
import { useNavigate } from 'react-router'
import { Button } from './Button.tsx'

/** Goes one entry back in the history of pages. */
export function BackButton() {
  const navigate = useNavigate()
  return (
    <Button variant="quiet" size="small" className="tm-back" onClick={() => void navigate(-1)}>
      <ArrowLeft aria-hidden />
      Back
    </Button>
  )
}
