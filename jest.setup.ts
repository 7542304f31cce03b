import { runInThisContext } from 'node:vm';

// Node 20 has no `navigator`, and the browser sides of the device layer ask it.
if (!globalThis.navigator) {
  const value = { userAgent: 'Node', onLine: true, language: 'en-US', languages: ['en-US'] };
  Object.defineProperty(globalThis, 'navigator', { value });
}

// React then waits in tests for what they cause.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

// Tests that share a process are no tabs of each other.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

// The page that some tests draw into has no way to a server, nor what the storage needs, and its addresses are outdated. Node has all of that, outside of it.
if (!globalThis.fetch) {
  Object.assign(globalThis, runInThisContext('({ fetch, Headers, URL, TextDecoder, TextEncoder, structuredClone })'));
}
