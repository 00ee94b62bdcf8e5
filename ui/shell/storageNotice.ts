import { toast } from 'sonner'

/** The fixed id keeps this to one message at a time, because a full storage drops old versions at every save. */
export const tellOfDroppedVersions = (count: number) =>
  toast.warning('Storage is full.', {
    id: 'storage-full',
    duration: 10_000,
    description: `${count === 1 ? 'The oldest version' : `The ${count} oldest versions`} in your histories made room. Delete what you no longer need, or export a backup first.`,
  })
