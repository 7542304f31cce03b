import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { refusal } from '../platform';
import { addTime, findStep, recordOf } from '../stepRecords';

interface OfStep {
  Params: { step: string };
}

export const steps: MiddlewareSubject = (scope, { callerOf }) => {
  scope.post<OfStep & { Body: { state: string; date: string } }>(
    '/userstepstates/UniqueUSS/:step',
    { schema: { body: textFields('state', 'date') } },
    async (request) => {
      const record = recordOf(callerOf(request), Number(request.params.step));
      // Opened again, a finished step stays finished.
      if (record.state !== 'success') Object.assign(record, request.body);
    },
  );

  scope.get<OfStep & { Querystring: { iduser?: string } }>(
    '/userstepstates/getCurrentUserstepstateByStepId/:step',
    async (request) => {
      const caller = callerOf(request);
      const element = findStep(caller, Number(request.params.step));
      if (!element || request.query.iduser !== String(caller.user.id)) throw refusal(404, 'No such step of the user');
      return element.record?.state ? { id: element.record.id, state: element.record.state } : undefined;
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
    addTime(callerOf(request), Number(request.params.step));
  });

  scope.post<OfStep & { Body: { name: string; value: string } }>(
    '/stepdatas/addStepData/:step',
    { schema: { body: textFields('name', 'value') } },
    async (request) => {
      const { name, value } = request.body;
      recordOf(callerOf(request), Number(request.params.step)).data.push({ name, value });
    },
  );
};
