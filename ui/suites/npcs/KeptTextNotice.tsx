import { Notice } from '#ui/kit/Notice.tsx'

/** The notice for an imported NPC, whose definition has more than the form can show. */
export const KeptTextNotice = () => (
  <Notice tone="info" title="This NPC brings its own definition" className="col-span-full">
    It goes out as it came, so of your changes only the name reaches the file. To change the rest, duplicate the NPC: a
    copy is written from its fields.
  </Notice>
)
