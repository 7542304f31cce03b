import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { isBuiltFile } from './builtApp';
import type { Platform } from './platform';

const BLANKED = '***';
const SECRET = 'token|passw|secret|cookie|authorization|bearer';
const SECRET_NAME = new RegExp(SECRET, 'i');
/** The same names in an address, or in JSON that cannot be read. */
const SECRET_IN_TEXT = new RegExp(`((?:${SECRET})[^\\s=:&?/]*\\s*[=:]\\s*)(?:"(?:\\\\.|[^"\\\\])*"?|[^&]*)`, 'gi');
/** The same names in a form of several parts. */
const SECRET_PART = new RegExp(`(name="[^"]*(?:${SECRET})[^"]*"\\r\\n\\r\\n).*?(?=\\r\\n--|$)`, 'gis');

export function logRequests(app: FastifyInstance, platform: Platform): void {
  app.addHook('preValidation', async (request) => {
    if (request.url.startsWith('/control/') || isBuiltFile(request)) return;

    const { method, hostname, headers, body } = request;
    platform.state.requests.push({
      method,
      path: blankText(withoutSecretSteps(request)),
      headers: blankFields(headers),
      body: blank(body ?? null),
      company: companyOf(hostname),
      time: new Date().toISOString(),
    });
  });
}

/** What arrives over a web socket is listed with the requests. */
export function logFrame({ state }: Platform, { headers }: IncomingMessage, path: string, body: unknown): void {
  state.requests.push({
    method: 'SOCKET',
    path,
    headers: blankFields(headers),
    body: blank(body),
    company: companyOf(headers.host?.replace(/:\d+$/, '') ?? ''),
    time: new Date().toISOString(),
  });
}

/** A token can be a step of the path. The route names it. */
function withoutSecretSteps({ url, routeOptions }: FastifyRequest): string {
  const names = routeOptions.url?.split('/') ?? [];
  const [path = '', ...query] = url.split('?');
  const steps = path.split('/').map((step, index) => (/^:.*token/i.test(names[index] ?? '') ? BLANKED : step));
  return [steps.join('/'), ...query].join('?');
}

function companyOf(hostname: FastifyRequest['hostname']): string | null {
  const [label, ...domain] = hostname.split('.');
  return label && domain.length > 0 && !isIP(hostname) ? label : null;
}

function blank(value: unknown): unknown {
  if (typeof value === 'string') return blankText(value);
  if (Buffer.isBuffer(value)) return `${value.length} bytes`;
  if (Array.isArray(value)) return value.map(blank);
  return typeof value === 'object' && value !== null ? blankFields(value) : value;
}

/** A choice, such as whether cookies are allowed, gives nothing away. */
const isSecret = (name: string, value: unknown): boolean => SECRET_NAME.test(name) && typeof value !== 'boolean';

/** The same fields, without their secrets. */
export const blankFields = (fields: object): Record<string, unknown> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, value]) => [name, isSecret(name, value) ? hide(value) : blank(value)]),
  );

/** Which kind of authorization a client chose is no secret, and worth a look. */
function hide(value: unknown): string {
  const scheme = typeof value === 'string' && /^(?:Basic|Bearer) /.exec(value)?.[0];
  return `${scheme || ''}${BLANKED}`;
}

/** A text can hold JSON of its own, also one value a line. */
function blankText(text: string): string {
  if (/^\s*[[{]/.test(text)) {
    try {
      return JSON.stringify(blank(JSON.parse(text)));
    } catch {
      if (text.includes('\n')) return text.split('\n').map(blankText).join('\n');
    }
  }
  return text.replace(SECRET_PART, `$1${BLANKED}`).replace(SECRET_IN_TEXT, `$1${BLANKED}`);
}
