import {
  type BRIDGE_METHODS,
  type BridgeEvents,
  type BridgeMethod,
  type BridgeMethods,
  type Channels,
  type DEVELOPER_BRIDGE_METHODS,
  bridgeMethods,
} from './channels.ts'
import type { Flavor } from './flavor.ts'

/** The global under which the page finds its bridge. */
export const BRIDGE_GLOBAL = 'tessmarkBridge'

/** What carries calls and events between page and host. */
export interface BridgeTransport {
  invoke(channel: string, input: unknown): Promise<unknown>
  subscribe(event: string, callback: (data: unknown) => void): void
  unsubscribeAll(event: string): void
}

type Arguments<Takes> = [Takes] extends [undefined]
  ? []
  : Takes extends [unknown, unknown]
    ? Takes
    : undefined extends Takes
      ? [input?: Takes]
      : [input: Takes]

type Method<M> = M extends keyof Channels
  ? (...input: Arguments<Channels[M]['takes']>) => Promise<Channels[M]['gives']>
  : M extends { on: infer E extends keyof BridgeEvents }
    ? (callback: (data: BridgeEvents[E]) => void) => void
    : () => void

type Bound<Table> = {
  readonly [Name in keyof Table]: Table[Name] extends BridgeMethod
    ? Method<Table[Name]>
    : { readonly [Key in keyof Table[Name]]: Method<Table[Name][Key]> }
}

type PublicBridge = Bound<typeof BRIDGE_METHODS>
type DeveloperBridge = Bound<typeof DEVELOPER_BRIDGE_METHODS>

/** The page's bridge object. The developer's groups and methods are there in that flavor only. */
export type TessmarkBridge = PublicBridge & {
  readonly [Group in keyof DeveloperBridge]?: Partial<DeveloperBridge[Group]>
}

const isMethod = (entry: BridgeMethods[string]): entry is BridgeMethod =>
  typeof entry === 'string' || 'on' in entry || 'off' in entry

function bind(method: BridgeMethod, transport: BridgeTransport) {
  if (typeof method === 'string') {
    return (...input: unknown[]) => transport.invoke(method, input.length > 1 ? input : input[0])
  }
  if ('on' in method) return (callback: (data: unknown) => void) => transport.subscribe(method.on, callback)
  return () => method.off.forEach(event => transport.unsubscribeAll(event))
}

const mapValues = <From, To>(record: Readonly<Record<string, From>>, change: (value: From) => To) =>
  Object.freeze(Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value)])))

/** Makes the page's bridge object over any transport. It holds no logic: what is sent and answered passes unchanged. */
export const createBridge = (transport: BridgeTransport, flavor: Flavor) =>
  mapValues(bridgeMethods(flavor), entry =>
    isMethod(entry) ? bind(entry, transport) : mapValues(entry, method => bind(method, transport)),
  )
