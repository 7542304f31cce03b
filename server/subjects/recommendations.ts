import type { RecommendationAnswer } from '@/modules/catalog/answers';
import type { InterestedCourse } from '@/modules/trainings/answers';
import type { MobileSubject } from '../apis';
import { frontUrlOf } from '../frontUrl';
import { standingsOf } from '../learning';
import { COUNT } from '../paging';
import type { Course } from '../scenarios/types';
import { findCourse, offeredBy } from './catalog';

/** Others that are about the same. */
const isLike =
  (course: Course) =>
  (other: Course): boolean =>
    other !== course && other.categories.some((id) => course.categories.includes(id));

const MOST_REASONS = 3;

/** What the platform concludes from the courses that somebody has learnt with. */
export const recommendations: MobileSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { id: string } }>('/training/:id/recommended', async (request): Promise<RecommendationAnswer> => {
    const caller = callerOf(request);
    const { company, user } = caller;
    const course = findCourse(caller, request.params.id);
    const begun = standingsOf(company, user).filter(({ status }) => status !== 'notStarted');
    const known = user.reasons[course.id];
    return {
      trainingId: course.id,
      recommended: user.suggestions.includes(course.id) || known !== undefined,
      reasons: begun
        .filter((standing) => known?.includes(standing.course.id) ?? isLike(course)(standing.course))
        .slice(0, MOST_REASONS)
        .map(({ course: { id, title }, status }) => ({
          trainingId: id,
          trainingTitle: title,
          reason: status === 'finished' ? 'finished' : 'started',
        })),
    };
  });

  scope.get<{ Params: { id: string }; Querystring: { max: string } }>(
    '/training/:id/recommendations',
    { schema: { querystring: { type: 'object', properties: { max: { ...COUNT, default: '3' } } } } },
    async (request): Promise<InterestedCourse[]> => {
      const caller = callerOf(request);
      const frontUrl = frontUrlOf(caller.company, request);
      return offeredBy(caller.company)
        .filter(isLike(findCourse(caller, request.params.id)))
        .slice(0, Number(request.query.max))
        .map(({ id, title, type, image }) => ({ id, title, type, image: image && frontUrl + image }));
    },
  );
};
