import type { MiddlewareSubject } from '../apis';
import { standingIn } from '../learning';
import { type Platform, refusal, type Subject } from '../platform';
import type { ServerFamily } from '../scenarios/types';
import { signPermit } from '../sockets/sessionTime';
import { addTime, findStep } from '../stepRecords';

/** Opens the socket that takes the time spent on a step. */
export const tracking: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { training: string; step: string } }>(
    '/trainings/getUpdatSessionTimeJwtToken/:training/:step',
    async (request) => {
      const caller = callerOf(request);
      const stepId = Number(request.params.step);
      const { elements } = standingIn(caller, request.params.training);
      const isOpen = findStep(caller, stepId) && elements.some(({ step }) => step?.id === stepId);
      if (!isOpen) throw refusal(404, 'The step is not open to the user');
      return { token: signPermit(caller, stepId) };
    },
  );
};

const REPORT = {
  type: 'object',
  required: ['idstep', 'iduser', 'referer', 'device'],
  properties: { idstep: { type: 'integer' }, iduser: { type: 'integer' } },
};

function findReporter({ state }: Platform, family: ServerFamily, userId: number, stepId: number) {
  const callers = state.data.companies
    .filter((company) => company.family === family)
    .flatMap((company) => company.users.filter(({ id }) => id === userId).map((user) => ({ company, user })));
  return callers.find((caller) => findStep(caller, stepId));
}

/** The address of a server family for the time spent on steps. It asks for no token. */
export const sessionTime =
  (family: ServerFamily): Subject =>
  (scope, platform) => {
    scope.post<{ Body: { idstep: number; iduser: number } }>(
      '/send',
      { schema: { body: REPORT } },
      async ({ body }) => {
        const reporter = findReporter(platform, family, body.iduser, body.idstep);
        if (!reporter) throw refusal(404, 'The step is not open to the user');
        addTime(reporter, body.idstep);
        return {};
      },
    );
  };
