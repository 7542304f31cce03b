import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { refusal } from '../platform';
import { createStepRecord } from '../scenarios/createStepRecord';
import type { StepRecord, User } from '../scenarios/types';

/** The app reports an open step every ten seconds. */
const SECONDS_PER_REPORT = 10;

interface OfStep {
  Params: { step: string };
}

/** What is known of the step, begun with the first call about it. */
function recordOf({ steps }: User, step: string): StepRecord {
  const stepId = Number(step);
  const known = steps.find((record) => record.stepId === stepId);
  if (known) return known;

  const record = createStepRecord({ stepId }, steps.length);
  steps.push(record);
  return record;
}

export const steps: MiddlewareSubject = (scope, { callerOf }) => {
  scope.post<OfStep & { Body: { state: string; date: string } }>(
    '/userstepstates/UniqueUSS/:step',
    { schema: { body: textFields('state', 'date') } },
    async (request) => {
      const record = recordOf(callerOf(request).user, request.params.step);
      // Opened again, a finished step stays finished.
      if (record.state !== 'success') Object.assign(record, request.body);
    },
  );

  scope.get<OfStep & { Querystring: { iduser?: string } }>(
    '/userstepstates/getCurrentUserstepstateByStepId/:step',
    async (request) => {
      const { user } = callerOf(request);
      if (request.query.iduser !== String(user.id)) throw refusal(404, 'No such user');

      const record = user.steps.find(({ stepId }) => stepId === Number(request.params.step));
      return record?.state ? { id: record.id, state: record.state } : {};
    },
  );

  scope.put<{ Params: { id: string }; Body: { state: string } }>(
    '/userstepstates/:id',
    { schema: { body: textFields('state') } },
    async (request) => {
      const record = callerOf(request).user.steps.find(({ id }) => id === Number(request.params.id));
      if (!record) throw refusal(404, 'No such state');
      record.state = request.body.state;
    },
  );

  scope.post<OfStep>('/stepdatas/updateSessionTime/:step', async (request) => {
    recordOf(callerOf(request).user, request.params.step).secondsSpent += SECONDS_PER_REPORT;
  });

  scope.post<OfStep & { Body: { name: string; value: string } }>(
    '/stepdatas/addStepData/:step',
    { schema: { body: textFields('name', 'value') } },
    async (request) => {
      const { name, value } = request.body;
      recordOf(callerOf(request).user, request.params.step).data.push({ name, value });
    },
  );
};
