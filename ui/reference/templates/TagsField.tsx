/*
 * Lets the user add tags by Enter or button, and remove them one by one. The parent owns the list:
 * a typed tag goes through useTypedWord and a removal through a filtered copy, and both depend on
 * the parent passing the new tags back.
 */
import { X } from 'lucide-react'
import { Button } from '#ui/kit/Button.tsx'
import { Field } from '#ui/kit/form/Field.tsx'
import { Input } from '#ui/kit/form/Input.tsx'
import { useTypedWord } from '#ui/kit/form/useTypedWord.ts'
import { Tag } from './Tag.tsx'

interface TagsFieldProps {
  tags: readonly string[]
  /**
   * Gets the whole new list, not the one tag that changed. Removing "b" from "a", "b", "c" passes
   * on "a", "c".
   */
  onChange: (tags: string[]) => void
}

export function TagsField({ tags, onChange }: TagsFieldProps) {
  const { words, typed, type, add } = useTypedWord(tags, onChange)

  return (
    <div className="grid min-w-0 content-start gap-2">
      <Field label="Tags (Optional)">
        <div className="flex gap-2">
          <Input
            placeholder="Add tag..."
            value={typed}
            onChange={type}
            onKeyDown={event => {
              // Other keys keep their usual effect, and Escape still reaches the surrounding form.
              if (event.key !== 'Enter') return
              // Enter adds a tag here, and must not save the template.
              event.preventDefault()
              add(typed)
            }}
          />
          <Button onClick={() => add(typed)}>Add</Button>
        </div>
      </Field>
      {words.length > 0 && (
        <div className="flex flex-wrap gap-1">
          {words.map(tag => (
            <Tag key={tag}>
              {tag}
              <button
                type="button"
                aria-label={`Remove ${tag}`}
                onClick={() => onChange(tags.filter(other => other !== tag))}
              >
                <X aria-hidden className="size-3" />
              </button>
            </Tag>
          ))}
        </div>
      )}
    </div>
  )
}
