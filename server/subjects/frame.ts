import { join } from 'node:path';
import { refusal, type Subject } from '../platform';
import { addTicket } from '../tickets';

/** The app's makers wrote it, for all pages that the app shows in a browser. */
const BRIDGE = `
  import { bridge } from './bridge';
  import { offerStorage } from './memoryStorage';
  offerStorage();
  bridge();
`;

async function buildBridge(): Promise<string> {
  // Whoever shows no page does without it.
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    stdin: { contents: BRIDGE, resolveDir: join(__dirname, '../../src/platform/webview') },
    bundle: true,
    minify: true,
    write: false,
  });
  return outputFiles.map(({ text }) => text).join('');
}

const REQUEST = {
  type: 'object',
  required: ['url', 'headers'],
  properties: { url: { type: 'string' }, headers: { type: 'object', additionalProperties: { type: 'string' } } },
};

/** Whether the address lies on the same host, or on one whose name ends in its name. */
function isBelow(app: URL, address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, port, hostname } = new URL(address);
  return protocol === app.protocol && port === app.port && `.${hostname}`.endsWith(`.${app.hostname}`);
}

/** A browser puts no headers on what it frames. So the app announces the load, and they wait here for it. */
export const frame: Subject = (scope, platform) => {
  let bridge: Promise<string> | undefined;

  /** Every page of the platform that the app may show begins with this script. */
  scope.get('/bridge.js', async (_request, reply) => {
    bridge ??= buildBridge();
    return reply
      .header('Cache-Control', 'no-cache')
      .type('text/javascript; charset=utf-8')
      .send(await bridge);
  });

  scope.post<{ Body: { url: string; headers: Record<string, string> } }>(
    '/',
    { schema: { body: REQUEST } },
    async ({ protocol, host, headers, body }) => {
      const app = new URL(`${protocol}://${host}`);
      // A page inside of a frame has another origin, or none. It could send its visitors on with headers of its choice.
      if (headers.origin !== app.origin) throw refusal(403, 'Only the app announces loads');
      if (!isBelow(app, body.url)) throw refusal(400, 'The address lies outside the platform');
      return { url: addTicket(platform, body.url, body.headers) };
    },
  );
};
