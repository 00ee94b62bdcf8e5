import type { SavedTemplate } from '#ui/records/savedTemplate.ts'
import { Tag } from './Tag.tsx'

/** The description and tags of a template. */
export const TemplateWords = ({ template: { description, tags } }: { template: SavedTemplate }) => (
  <>
    {description && <p className="text-sm text-muted">{description}</p>}
    {tags.length > 0 && (
      <div className="mt-1 flex flex-wrap gap-1">
        {tags.map(tag => (
          <Tag key={tag}>{tag}</Tag>
        ))}
      </div>
    )}
  </>
)
