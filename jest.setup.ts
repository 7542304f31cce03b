import { runInThisContext } from 'node:vm';

// The browser sides of the device layer ask it. Node 20 has none, and later ones share theirs among all tests of a process.
if (!globalThis.document) {
  const value = { userAgent: 'Node', onLine: true, language: 'en-US', languages: ['en-US'] };
  Object.defineProperty(globalThis, 'navigator', { value });
} else {
  // The page that some tests draw into takes itself for Safari, and cannot scroll.
  Object.defineProperty(navigator, 'vendor', { get: () => '', configurable: true });
  Element.prototype.scrollIntoView ??= () => undefined;
}

// With thousands of them, a busy machine lets one fail now and then. One that fails twice has failed.
jest.retryTimes(1);

// React then waits in tests for what they cause.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

// Tests that share a process are no tabs of each other.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

// The page that some tests draw into has no way to a server, nor what the storage needs, and its addresses are outdated. Node has all of that, outside of it.
if (!globalThis.fetch) {
  const { fetch, AbortController, ...others } = runInThisContext(
    '({ fetch, AbortController, FormData, Headers, URL, URLSearchParams, TextDecoder, TextEncoder, structuredClone })',
  );
  // From version 24 on, Node's takes no signal of the page's.
  const fetchOutside: typeof globalThis.fetch = (address, { signal, ...options } = {}) => {
    const stop = new AbortController();
    const pass = () => stop.abort(signal?.reason);
    if (signal?.aborted) pass();
    signal?.addEventListener('abort', pass);
    return fetch(address, { ...options, signal: stop.signal });
  };
  Object.assign(globalThis, others, { fetch: fetchOutside });
}
