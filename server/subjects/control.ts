import type { Fault } from '../faults';
import { createState, type Subject } from '../platform';

const LOOPBACK = /^(?:::ffff:)?127\.|^::1$/;

const RESET = {
  type: 'object',
  required: ['scenario'],
  additionalProperties: false,
  properties: { scenario: { type: 'string' } },
};

const FAULT = {
  type: 'object',
  required: ['method', 'path'],
  dependencies: { body: ['status'] },
  additionalProperties: false,
  properties: {
    method: { type: 'string', pattern: '^[A-Z]+$' },
    path: { type: 'string', pattern: '^/' },
    times: { type: 'integer', minimum: 1, default: 1 },
    delay: { type: 'number', minimum: 0 },
    status: { type: 'integer', minimum: 200, maximum: 599 },
    body: {},
    drop: { enum: ['before', 'after'] },
  },
};

/** Lets tests and demos steer the platform. For callers from elsewhere it does not exist. */
export const control: Subject = (scope, platform) => {
  scope.addHook('onRequest', async ({ ip }, reply) => {
    if (!LOOPBACK.test(ip)) return reply.callNotFound();
  });

  scope.post<{ Body: { scenario: string } }>('/reset', { schema: { body: RESET } }, async ({ body }, reply) => {
    platform.state = createState(body.scenario);
    return reply.code(204).send();
  });

  scope.post<{ Body: Fault }>('/faults', { schema: { body: FAULT } }, async ({ body }, reply) => {
    platform.state.faults.push(body);
    if (body.drop) scope.server.closeIdleConnections();
    return reply.code(204).send();
  });

  scope.get('/requests', async () => platform.state.requests);
  scope.get('/reports', async () => platform.state.reports);
};
