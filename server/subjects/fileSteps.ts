import type { SentFileAnswer, StepContentAnswer } from '@/modules/steps/answers';
import type { MiddlewareSubject } from '../apis';
import { textFields } from '../bodies';
import { clockIn } from '../dates';
import { completeText, frontUrlOf } from '../frontUrl';
import { isOpen } from '../learning';
import { refusal } from '../platform';
import type { StepRecord } from '../scenarios/types';
import { findContent, findStep, recordOf } from '../stepRecords';
import { addressOf, findOwnFile } from '../storedFiles';

interface OfStep {
  Params: { step: string };
}

/** The name stays encoded, as it was sent. */
function splitName(name: string): Pick<SentFileAnswer, 'name' | 'extension'> {
  const dot = name.lastIndexOf('.');
  return { name: name.slice(0, dot), extension: name.slice(dot + 1) };
}

/** Steps that take files, and what learners have handed in. */
export const fileSteps: MiddlewareSubject = (scope, { callerOf }, platform) => {
  scope.get<OfStep>('/step_fileupload/:step', async (request): Promise<StepContentAnswer> => {
    const caller = callerOf(request);
    const { step, module, record } = findContent(caller, Number(request.params.step)) ?? {};
    if (!module || step?.kind !== 'fileupload') throw refusal(404, 'The user has no such step');
    if (!isOpen(module)) return {};

    const toAnswer = ({ id, date }: NonNullable<StepRecord['files']>[number]): SentFileAnswer[] => {
      const file = findOwnFile(platform, caller, (candidate) => candidate.id === id);
      return file ? [{ id, ...splitName(file.name), createddate: date, url: addressOf(file, request) }] : [];
    };
    return {
      id: step.id,
      description: completeText(step.text ?? '', frontUrlOf(caller.company, request)),
      data: record?.files?.flatMap(toAnswer) ?? [],
    };
  });

  scope.post<OfStep & { Body: { state: string; idfile: string; iduser: string } }>(
    '/step_fileupload/validate/:step',
    { schema: { body: textFields('state', 'idfile', 'iduser', 'createddate') } },
    async (request) => {
      const caller = callerOf(request);
      const { state, idfile, iduser } = request.body;
      const stepId = Number(request.params.step);
      const file = findOwnFile(platform, caller, ({ id }) => String(id) === idfile);
      const takesFiles = iduser === String(caller.user.id) && findStep(caller, stepId)?.step?.kind === 'fileupload';
      if (!file?.id || !takesFiles) throw refusal(404, 'The user has no such step or file');

      const record = recordOf(caller, stepId);
      const others = record.files?.filter(({ id }) => id !== file.id) ?? [];
      record.files = [{ id: file.id, date: clockIn(caller.user.profile.timezone) }, ...others];
      Object.assign(record, { state, date: clockIn('UTC') });
    },
  );
};
