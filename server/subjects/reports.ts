import { gunzipSync } from 'node:zlib';
import type { FastifyRequest } from 'fastify';
import type { Subject } from '../platform';

/** Public by nature: it only names the project that a report is for. */
const CRASH_REPORTS_KEY = '5f0c1e7a9b3d4862a1f6c8e2d7b4093a';

interface Envelope {
  id?: string;
  key?: string;
  crashes: unknown[];
}

interface Call {
  Body: Buffer | undefined;
  Querystring: { sentry_key?: string };
}

/**
 * An envelope is a line about itself, then for each item a line about the item and its payload.
 * A payload ends after the length that its item names, else with its line.
 */
function readEnvelope(bytes: Buffer): Envelope {
  let position = 0;
  const take = (length?: number): string => {
    const lineEnd = bytes.indexOf('\n', position);
    const end = length === undefined ? lineEnd : position + length;
    const part = bytes.subarray(position, end < 0 ? undefined : end);
    position += part.length + 1;
    return part.toString();
  };

  const { event_id: id, dsn }: { event_id?: string; dsn?: string } = JSON.parse(take());
  const crashes: unknown[] = [];
  while (position < bytes.length) {
    const line = take();
    if (!line) continue;
    const { type, length }: { type?: string; length?: number } = JSON.parse(line);
    const payload = take(length);
    if (type === 'event') crashes.push(JSON.parse(payload));
  }
  return { id, key: dsn && new URL(dsn).username, crashes };
}

const keyInHeader = ({ headers }: Pick<FastifyRequest, 'headers'>): string | undefined =>
  /\bsentry_key=([^\s,]+)/.exec(String(headers['x-sentry-auth']))?.[1];

export const reports: Subject = (scope, platform) => {
  const { CRASH_REPORTS_URL } = platform.launch.build;
  const projectKey = CRASH_REPORTS_URL ? new URL(CRASH_REPORTS_URL).username : CRASH_REPORTS_KEY;

  scope.removeAllContentTypeParsers();
  scope.addContentTypeParser('*', { parseAs: 'buffer' }, async ({ headers }: FastifyRequest, bytes: Buffer) =>
    headers['content-encoding'] === 'gzip' ? gunzipSync(bytes) : bytes,
  );

  scope.post<Call>('/api/1/envelope/', async (request, reply) => {
    let envelope: Envelope;
    try {
      envelope = readEnvelope(request.body ?? Buffer.alloc(0));
    } catch {
      return reply.code(400).send({ message: 'This is no envelope' });
    }
    const key = request.query.sentry_key ?? keyInHeader(request) ?? envelope.key;
    if (key !== projectKey) return reply.code(403).send({ message: 'Unknown project key' });

    platform.state.reports.crashes.push(...envelope.crashes);
    return { id: envelope.id };
  });
};
