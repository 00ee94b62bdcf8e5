/*
 * Turns a record of a given kind into its export files, together with the issues found on the way.
 * `makeFiles` resolves the kind with `findKindName` and looks up the maker in one table. Powersets
 * and archetypes have generators that build the whole result; the other kinds wrap a plain
 * exporter.
 */
import { type Exporter, EXPORTERS } from '#ui/defs/exporters.ts'
import { findKindName } from '#ui/kit/contentKinds.ts'
import type { ContentType, ContentTypes } from '#ui/records/contentTypes.ts'
import type { Loose } from '#ui/records/loose.ts'
import { getArchetypeById } from '#ui/reference/archetypeCatalog.ts'
import { generateArchetypeFiles } from './checks/archetypes/archetypeFiles.ts'
import type { GeneratedFiles } from './checks/generatedFiles.ts'
import { generatePowersetFiles } from './checks/powersets/powersetFiles.ts'

/**
 * Gives an exporter's files the shape that the generators return. The issues are always empty
 * here, so an empty list doesn't mean that the record was checked.
 */
const written =
  <R>(write: Exporter<R>) =>
  (record: Loose<R>): GeneratedFiles => ({ files: write(record, getArchetypeById), issues: [] })

/** Makes the files of each kind, for the preview, the checks and the export alike. */
const FILE_MAKERS: { readonly [T in ContentType]: (record: Loose<ContentTypes[T]>) => GeneratedFiles } = {
  Powerset: generatePowersetFiles,
  Archetype: generateArchetypeFiles,
  TemporaryPower: written(EXPORTERS.TemporaryPower),
  Inspiration: written(EXPORTERS.Inspiration),
  InherentPower: written(EXPORTERS.InherentPower),
  InherentMechanic: written(EXPORTERS.InherentMechanic),
  IncarnatePower: written(EXPORTERS.IncarnatePower),
  NPC: written(EXPORTERS.NPC),
  Animation: written(EXPORTERS.Animation),
  Salvage: written(EXPORTERS.Salvage),
  Recipe: written(EXPORTERS.Recipe),
}

/**
 * The wider type drops the tie between kind and record, so the caller must pass a record that fits
 * the kind.
 */
const makersByKind: ReadonlyMap<string | undefined, (record: object) => GeneratedFiles> = new Map(
  Object.entries(FILE_MAKERS),
)

/** The files of a record; nothing for a kind without a writer here. */
export const makeFiles = (entityType: string, record: object): GeneratedFiles | undefined =>
  makersByKind.get(findKindName(entityType))?.(record)
