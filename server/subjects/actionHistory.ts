import type { MiddlewareSubject } from '../apis';
import { now } from '../dates';

const ACTION = {
  type: 'object',
  required: ['action', 'target'],
  properties: {
    action: { enum: ['viewed', 'started', 'subscribed', 'finished'] },
    target: { type: 'string' },
  },
};

export const actionHistory: MiddlewareSubject = (scope, { callerOf }) => {
  scope.post<{ Body: { action: string; target: string } }>(
    '/actionhistory',
    { schema: { body: ACTION } },
    async (request) => {
      const { actionHistory: counters, visits } = callerOf(request).user;
      const name = `${request.body.target}_${request.body.action}`;
      counters[name] = (counters[name] ?? 0) + 1;
      if (name === 'notifications_tab_informations_viewed') visits.informations = now();
    },
  );
};
