/*
 * Shows the profile's picture and banner, each with a button to replace it. The button asks for a
 * file, and the loaded picture is kept in state together with its target, which opens the crop
 * dialog. The dialog hands back the cropped image, which goes into the target's field of the
 * stored profile. Clearing the state closes the dialog, both after that and when the user cancels.
 */
import { Camera, Image, type LucideIcon, UserRound } from 'lucide-react'
import { useState } from 'react'
import type { LocalUserProfile } from '#ui/data/localProfile.ts'
import { useAuth } from '#ui/data/session.tsx'
import { chooseFile } from '#ui/kit/chooseFile.ts'
import { classes } from '#ui/kit/classes.ts'
import { IconButton } from '#ui/kit/IconButton.tsx'
import { reportFailure } from '#ui/kit/reportFailure.ts'
import { BANNER, type CropTarget, PROFILE_PICTURE } from '../picture/cropGeometry.ts'
import type { CropView } from '../picture/drawCrop.ts'
import { ImageCropDialog } from '../picture/ImageCropDialog.tsx'
import { loadPicture } from '../picture/loadPicture.ts'

/** Lets the user change the picture and the banner. A new one is stored at once, without "Save Settings". */
export function ProfilePictures({ user }: { user: LocalUserProfile }) {
  const { updateCurrentUser } = useAuth()
  // Undefined while no dialog is open. Picture and target are set together, so the cropped image
  // goes to the field that it was chosen for.
  const [chosen, setChosen] = useState<{ picture: HTMLImageElement; target: CropTarget }>()
  // The dialog gets this as part of `crop` and reports each change through `onChange`. It is apart
  // from `chosen`, so zooming or moving doesn't touch the loaded picture.
  const [view, setView] = useState<CropView>({ zoom: 0.8, offset: { x: 0, y: 0 } })

  const choose = reportFailure('Failed to upload image', async (target: CropTarget) => {
    const file = await chooseFile('image/*')
    // Without a file, nothing changes. If loadPicture throws, setChosen is not reached, so no
    // dialog opens for a file that can't be decoded.
    if (file) setChosen({ picture: await loadPicture(file), target })
  })
  const apply = reportFailure('Failed to upload image', (field: CropTarget['field'], image: string) => {
    // Starts from the stored profile instead of the `user` prop, so this changes one field and the
    // date, and leaves the rest as stored.
    updateCurrentUser(stored => ({ ...stored, [field]: image, updated_date: new Date().toISOString() }))
    // Comes after the update: if that throws, the dialog stays open with the crop.
    setChosen(undefined)
  })

  return (
    <div className="flex flex-wrap gap-x-8 gap-y-4">
      <PictureField
        label="Profile Image"
        note="Square image, at least 200x200px"
        Icon={UserRound}
        image={user.profile_image}
        shape="w-24 rounded-full"
        onChoose={() => void choose(PROFILE_PICTURE)}
      />
      <PictureField
        label="Profile Banner"
        note="1200x300px or similar wide aspect ratio"
        Icon={Image}
        image={user.banner_image}
        shape="w-96 rounded-lg"
        onChoose={() => void choose(BANNER)}
      />
      {chosen && (
        <ImageCropDialog
          crop={{ ...chosen, ...view }}
          onChange={setView}
          onCropComplete={image => void apply(chosen.target.field, image)}
          onClose={() => setChosen(undefined)}
        />
      )}
    </div>
  )
}

interface PictureFieldProps {
  label: string
  note: string
  /** Shown while there is no picture. */
  Icon: LucideIcon
  /**
   * An empty string counts as no picture too, because only truthiness is tested.
   */
  image: string | null
  /** The classes for the width and the corners of the picture. */
  shape: string
  onChoose: () => void
}

/**
 * The height is the same for both pictures, so `shape` decides the proportions: `w-24` with `h-24`
 * is a square, and `w-96` gives 96 / 24 = 4, the same as 1200x300. An image of other proportions
 * fills the box and is trimmed at the edges.
 */
const PictureField = ({ label, note, Icon, image, shape, onChoose }: PictureFieldProps) => (
  <div>
    <p className="mb-2 text-sm font-medium">{label}</p>
    <div className="relative w-fit">
      <div className={classes('grid h-24 place-items-center overflow-hidden border border-line bg-sunken', shape)}>
        {image ? (
          <img src={image} alt="" className="size-full object-cover" />
        ) : (
          <Icon aria-hidden className="size-9 text-muted" />
        )}
      </div>
      <IconButton
        label={`Change ${label.toLowerCase()}`}
        variant="default"
        size="small"
        className="absolute -right-1 -bottom-1"
        onClick={onChoose}
      >
        <Camera aria-hidden />
      </IconButton>
    </div>
    <p className="mt-2 text-xs text-muted">{note}</p>
  </div>
)
