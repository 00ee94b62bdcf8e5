/*
 * Shows a button that starts a scan and looks busy until it ends. It passes no wanted folder, so
 * success is told with the scan's general summary.
 */
import { FolderSearch } from 'lucide-react'
import type { ReactNode } from 'react'
import { WorkButton } from '#ui/kit/WorkButton.tsx'
import type { useSmartScan } from './useSmartScan.ts'

interface SmartScanButtonProps {
  smartScan: ReturnType<typeof useSmartScan>
  variant?: 'primary' | 'default'
  children?: ReactNode
}

export const SmartScanButton = ({ smartScan, variant, children = 'Smart Scan' }: SmartScanButtonProps) => (
  <WorkButton icon={FolderSearch} working={smartScan.scanning} variant={variant} onClick={() => smartScan.scan()}>
    {children}
  </WorkButton>
)
