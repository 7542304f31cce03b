import { createECDH, type ECDH, randomBytes, randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:http';
import { buffer } from 'node:stream/consumers';
import { decrypt } from 'http_ece';

/** What a browser gives to a page that subscribes. */
export interface Subscription {
  endpoint: string;
  keys: { p256dh: string; auth: string };
}

/** For tests: a push service, and the one browser that it knows. `onMessage` gets what the platform sends there, in JSON. */
export async function startPushService(onMessage: (text: string) => unknown) {
  let browser: (Subscription & { pair: ECDH }) | undefined;

  const server = createServer(async (request, response) => {
    const content = await buffer(request);
    const isKnown = browser?.endpoint.endsWith(request.url ?? '');
    if (browser && isKnown) {
      const { pair: privateKey, keys } = browser;
      await onMessage(decrypt(content, { version: 'aes128gcm', privateKey, authSecret: keys.auth }).toString());
    }
    response.writeHead(isKnown ? 201 : 410).end();
  });
  server.listen(0, '127.0.0.1');
  await once(server, 'listening');
  const address = server.address();
  const port = typeof address === 'object' ? address?.port : undefined;

  return {
    /** The same as long as it is not given up. */
    subscribe(): Subscription {
      const pair = createECDH('prime256v1');
      const keys = { p256dh: pair.generateKeys('base64url'), auth: randomBytes(16).toString('base64url') };
      browser ??= { endpoint: `http://127.0.0.1:${port}/${randomUUID()}`, keys, pair };
      return { endpoint: browser.endpoint, keys: browser.keys };
    },
    unsubscribe(): void {
      browser = undefined;
    },
    close: () => void server.close(),
  };
}
