import { useMutation } from '@tanstack/react-query'
import { toast } from 'sonner'
import { download } from '#ui/data/download.ts'
import { ICON_SIZE, resizeIconCanvas } from '#ui/icons/drawing/iconCanvas.ts'

export const ICON_EXPORT_SIZES = [32, 64, 128]

export interface ExportedIcon {
  /** Draws the icon after all its pictures have loaded. */
  getComposed: () => Promise<HTMLCanvasElement | null>
  size: number
  /** Without the extension. */
  fileName: string
}

async function exportIcon({ getComposed, size, fileName }: ExportedIcon) {
  const composed = await getComposed()
  if (!composed) throw new Error('Nothing to export')
  const picture = size === ICON_SIZE ? composed : resizeIconCanvas(composed, size)
  const file = await new Promise<Blob | null>(resolve => picture.toBlob(resolve, 'image/png'))
  if (!file) throw new Error('PNG encoding failed')
  download(file, `${fileName}.png`, 'image/png')
}

/** Saves an icon as a PNG file, and tells the user whether that worked. */
export const useIconExport = () =>
  useMutation({
    mutationFn: exportIcon,
    onSuccess: (_, { size }) => void toast.success(`Exported ${size}×${size} PNG`),
    onError: error => void toast.error(`Export failed: ${error.message}`),
  })
