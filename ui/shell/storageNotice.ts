import { toast } from 'sonner'

/** Said at most once at a time: in a full storage every save lets an old version go. */
export const tellOfDroppedVersions = (count: number) =>
  toast.warning('Storage is full.', {
    id: 'storage-full',
    duration: 10_000,
    description: `${count === 1 ? 'The oldest version' : `The ${count} oldest versions`} in your histories made room. Delete what you no longer need, or export a backup first.`,
  })
