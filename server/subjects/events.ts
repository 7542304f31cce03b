import { type ReportedEvent, refusal, type Subject } from '../platform';

const BATCH = {
  type: 'object',
  required: ['key', 'records'],
  properties: {
    key: { type: 'string' },
    records: { type: 'array', items: { type: 'object', required: ['name'], properties: { name: { type: 'string' } } } },
  },
};

/** The services that hear what users do, and the keys by which they know the app. */
const SERVICES = {
  product: ['PRODUCT_EVENTS_KEY', 'PRODUCT_EVENTS_TEST_KEY'],
  guidance: ['GUIDANCE_EVENTS_KEY'],
};

export const events: Subject = (scope, platform) => {
  for (const [service, keyNames] of Object.entries(SERVICES)) {
    scope.post<{ Body: { key: string; records: Omit<ReportedEvent, 'service'>[] } }>(
      `/${service}`,
      { schema: { body: BATCH } },
      async ({ body }, reply) => {
        if (!keyNames.some((name) => platform.launch.build[name] === body.key)) throw refusal(403, 'Unknown key');

        const received = body.records.map(({ name, properties, user }) => ({ service, name, properties, user }));
        platform.state.reports.events.push(...received);
        return reply.code(204).send();
      },
    );
  }
};
