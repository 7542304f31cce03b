import type { DashboardTrainingsAnswer, NextStep } from '@/modules/dashboard/answers';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { findUnfinished, type Standing, standingsOf } from '../learning';
import { LIMITED } from '../paging';

/** Where the course goes on. Nobody knows that of a course that is somewhere else. */
function toNextStep(standing: Standing): NextStep | null {
  const next = standing.course.external ? undefined : findUnfinished(standing);
  if (!next) return null;
  const { module, step } = next;
  return step
    ? { type: 'step', id: step.id, title: step.title, stepType: step.kind }
    : { type: 'module', id: module.id, title: module.title };
}

/** The courses to go on with, and after them those to begin. */
export const homeTrainings: MobileSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: { limit: string } }>(
    '/dashboard/my-trainings/list-my-trainings',
    { schema: { querystring: LIMITED } },
    async (request): Promise<DashboardTrainingsAnswer> => {
      const { company, user } = callerOf(request);
      const frontUrl = frontUrlOf(company, request);
      const standings = standingsOf(company, user);
      const ofStatus = (wanted: string) => standings.filter(({ status }) => status === wanted);
      const found = [...ofStatus('onGoing'), ...ofStatus('notStarted')].slice(0, Number(request.query.limit));
      return {
        trainings: found.map((standing) => ({
          id: standing.course.id,
          title: standing.course.title,
          type: standing.course.type,
          imageUrl: standing.course.image && frontUrl + standing.course.image,
          duration: standing.course.duration,
          progress: standing.progress,
          score: standing.score,
          locked: standing.subscription.isLocked ?? false,
          nextStep: toNextStep(standing),
        })),
      };
    },
  );
};
