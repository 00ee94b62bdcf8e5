/*
 * Connects the page to the host before the page's own scripts run. Calls, refused permissions,
 * left addresses and store changes go out through `send`; answers and events come in through the
 * receiving global.
 */
import { BRIDGE_GLOBAL, createBridge } from '#bridge/createBridge.ts'
import { openStore, watchStore } from './openStore.ts'
import { reportRefusedPermissions } from './refusedPermissions.ts'
import { HOST_BINDING, type PageMessage, type PageSetup, RECEIVE_GLOBAL } from './setup.ts'
import { createTransport } from './transport.ts'
import { guardWindow } from './windowGuards.ts'

/** Defined by the host, in front of this script's text. */
declare const tessmarkSetup: PageSetup

/**
 * Taken and deleted before the check below, so that frames and other origins lose the global too.
 */
const toHost: unknown = Reflect.get(globalThis, HOST_BINDING)
Reflect.deleteProperty(globalThis, HOST_BINDING)

if (window === window.top && location.origin === tessmarkSetup.origin && typeof toHost === 'function') {
  const send = (message: PageMessage) => toHost(JSON.stringify(message))
  const { transport, receive } = createTransport(send)

  Object.defineProperty(globalThis, RECEIVE_GLOBAL, { value: (text: string) => receive(JSON.parse(text)) })
  Object.defineProperty(globalThis, BRIDGE_GLOBAL, {
    value: createBridge(transport, tessmarkSetup.flavor),
    enumerable: true,
  })
  guardWindow((address, source) => send({ kind: 'leaving', address, source }))
  reportRefusedPermissions(permission => send({ kind: 'permission-refused', permission }))
  // The store is filled before it is watched, or each restored record would be reported as a
  // change.
  openStore(tessmarkSetup.store)
  watchStore(key => send({ kind: 'stored', key }))
}
