import type { AvailableStepAnswer } from '@/modules/steps/answers';
import type { MiddlewareSubject } from '../apis';
import { recordsOf, TEXTS, type Texts, textFields } from '../bodies';
import { refusal } from '../platform';
import type { StepRecord } from '../scenarios/types';
import { addTime, findContent, findStep, recordOf } from '../stepRecords';

interface OfStep {
  Params: { step: string };
}

/** What was handed in is a text of its own: JSON, by file. Nothing is "null". */
const toAnswer = ({ id, state, files }: StepRecord) => ({
  id,
  state,
  ...(files && {
    data: JSON.stringify(
      files.length > 0 ? Object.fromEntries(files.map((file) => [`file_${file.id}`, { idfile: file.id }])) : null,
    ),
  }),
});

const readFileIds = (data: string): number[] =>
  Object.values<{ idfile: number | string }>(JSON.parse(data) ?? {}).map(({ idfile }) => Number(idfile));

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
      return element.record?.state ? toAnswer(element.record) : undefined;
    },
  );

  scope.put<{ Params: { id: string }; Body: { state?: string; data?: string; disabled?: string } }>(
    '/userstepstates/:id',
    { schema: { body: { anyOf: [textFields('state'), textFields('data')] } } },
    async (request) => {
      const record = callerOf(request).user.steps.find(({ id }) => id === Number(request.params.id));
      if (!record) throw refusal(404, 'No such state');

      const { state, data, disabled } = request.body;
      if (state) record.state = state;
      if (data) record.files = record.files?.filter(({ id }) => readFileIds(data).includes(id));
      if (disabled === '1') record.state = 'pending';
      return toAnswer(record);
    },
  );

  scope.get<{ Querystring: Texts }>(
    '/steps/getStepsAvailable',
    { schema: { querystring: TEXTS } },
    async (request): Promise<AvailableStepAnswer[]> =>
      recordsOf(request.query, 'stepsId').flatMap(({ '': stepId }) => {
        const step = findContent(callerOf(request), Number(stepId))?.step;
        return step ? { stepId: step.id, stepTitle: step.title } : [];
      }),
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
