/*
 * Shows the schema report of one enhancement in tabs: the normalized data, the data as parsed, and
 * the reasons together with the validation messages. The copy button and the line on recipe
 * merging read the raw data, not the normalized form. The badge for a support level is shared with
 * the list in the schema inspector, so a level looks the same in both places.
 */
import type { EnhancementSchemaReport } from '#ui/defs/enhancements/inspectSchema.ts'
import type { SchemaSupportLevel } from '#ui/defs/enhancements/schemaSupport.ts'
import { CopyButton } from '#ui/kit/CopyButton.tsx'
import { Panel } from '#ui/kit/Panel.tsx'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '#ui/kit/Tabs.tsx'
import { type Badge, Badges } from '../Badges.tsx'
import { JsonTreeNode } from './JsonTreeNode.tsx'

/**
 * The `Record` type demands an entry for each support level, so a level added to the type fails to
 * compile until it has a badge here.
 */
const LEVEL_BADGES: Readonly<Record<SchemaSupportLevel, Badge>> = {
  unsupported_blocking: { text: 'unsupported blocking', variant: 'error' },
  supported_read_only: { text: 'supported read-only', variant: 'info' },
  unsupported_preserved: { text: 'unsupported preserved', variant: 'warning' },
  supported_editable: { text: 'supported editable', variant: 'success' },
}

export const SupportLevelBadge = ({ level }: { level: SchemaSupportLevel }) => <Badges of={[LEVEL_BADGES[level]]} />

/** Shows an enhancement as it was read, and the reasons for its support level. */
export function SchemaEntry({
  entry: { name, schema, raw, normalized, validationContext },
}: {
  entry: EnhancementSchemaReport
}) {
  // The reasons serve as React keys below, so they must differ within one enhancement. Validation
  // messages are keyed by their index and may repeat. Without classifications, the joined text is
  // empty and the badge reads "none".
  const { classifications, reasons } = schema
  // The linkage is optional; without it the merge line is left out. The line doesn't depend on
  // `reasons`, so it can also appear when there are none.
  const merge = raw.RecipeLinkage?.mergeSupport
  return (
    <Panel padding="sm" className="grid gap-3">
      <div className="tm-row">
        <h3 className="mr-auto font-semibold wrap-anywhere">{name}</h3>
        <CopyButton text={JSON.stringify(raw, null, 2)} label="Copy Raw Snippet" />
      </div>
      <Tabs defaultValue="normalized">
        <TabsList>
          <TabsTrigger value="normalized">Normalized</TabsTrigger>
          <TabsTrigger value="raw">Raw Parsed</TabsTrigger>
          <TabsTrigger value="reasons">Block Reasons</TabsTrigger>
        </TabsList>
        <TabsContent value="normalized" className="font-mono text-xs">
          <JsonTreeNode label="normalized" value={normalized} />
        </TabsContent>
        <TabsContent value="raw" className="font-mono text-xs">
          <JsonTreeNode label="raw" value={raw} />
        </TabsContent>
        <TabsContent value="reasons" className="grid gap-2 text-sm">
          <div className="tm-row">
            <SupportLevelBadge level={schema.level} />
            <Badges of={[{ text: classifications.join(', ') || 'none' }]} />
          </div>
          {reasons.length === 0 && <p>No read-only, preserved, or blocking reasons for this entry.</p>}
          {merge && (
            <p>
              Recipe merge support: {merge.mode} - {merge.reason}
            </p>
          )}
          {reasons.map(reason => (
            <p key={reason} className="rounded-lg border border-line p-2">
              {reason}
            </p>
          ))}
          {validationContext.length > 0 && <h4 className="font-medium">Validation context</h4>}
          {validationContext.map(({ severity, field, message }, index) => (
            <p key={index} className="wrap-anywhere">
              {severity.toUpperCase()} {field}: {message}
            </p>
          ))}
        </TabsContent>
      </Tabs>
    </Panel>
  )
}
