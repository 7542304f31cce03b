import type { ScormDataAnswer } from '@/modules/scorm/answers';
import type { StepContentAnswer } from '@/modules/steps/answers';
import type { MiddlewareSubject } from '../apis';
import { TEXTS, type Texts } from '../bodies';
import { playerUrlOf } from '../frontUrl';
import { isOpen } from '../learning';
import { refusal } from '../platform';
import type { StepRecord } from '../scenarios/types';
import { applyPackageState, findScormState, scormDetailsOf, takeOfflineProgress } from '../scormRecords';
import type { Caller } from '../sessions';
import { findPlace } from '../stepRecords';
import { packageIdOf } from './packages';

const toAnswer = ({ id, packageValues = {} }: StepRecord): ScormDataAnswer => ({
  success: true,
  userstepstateId: id,
  data: Object.entries(packageValues).map(([name, value]) => ({ name, value })),
});

const toRefusal = (error_message: string): ScormDataAnswer => ({ success: false, error_message });

/** States are counted for each user: only one that the caller does not have can be of somebody else. */
function findState(caller: Caller, id: string): StepRecord | string {
  const isMeant = (record: StepRecord) => String(record.id) === id;
  const record = caller.user.steps.find(isMeant);
  if (record) return findScormState(caller, record.stepId) ?? 'uss_not_found';
  return caller.company.users.some(({ steps }) => steps.some(isMeant)) ? 'invalid_uss' : 'uss_not_found';
}

interface OfState {
  Params: { state: string };
  Body: Texts;
}

/** Packages, and how far learners are in them. */
export const scorm: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { step: string } }>(
    '/scormitems/getScormDetails/:step',
    async (request): Promise<StepContentAnswer> => {
      const caller = callerOf(request);
      const stepId = Number(request.params.step);
      const { standing, element } = findPlace(caller, stepId);
      if (!standing || !element?.step?.package) throw refusal(404, 'The user does not follow its course');
      if (!isOpen(element.module)) return {};

      const base_url = playerUrlOf(caller.company, request);
      return {
        base_url,
        idtraining: standing.course.id,
        scormUrl: `${base_url}/Mobile/scorm/${standing.course.id}/${stepId}`,
        data: { id: packageIdOf(stepId), ...scormDetailsOf(stepId) },
      };
    },
  );

  scope.get<{ Params: { step: string } }>('/scormdatas/getFromIdstep/:step', async (request) => {
    const record = findScormState(callerOf(request), Number(request.params.step));
    return record?.state ? toAnswer(record) : toRefusal('uss_not_found');
  });

  scope.post<OfState>('/scormitems/syncFromMobile/:state', { schema: { body: TEXTS } }, async (request) => {
    const record = findState(callerOf(request), request.params.state);
    if (typeof record === 'string') return toRefusal(record);
    takeOfflineProgress(record, request.body);
    return toAnswer(record);
  });

  scope.put<OfState>('/scormitems/putUserScormState/:state', { schema: { body: TEXTS } }, async (request) => {
    const record = findState(callerOf(request), request.params.state);
    if (typeof record === 'string') throw refusal(404, 'No such state of the user');
    applyPackageState(record, request.body);
    return { state: record.state };
  });
};
