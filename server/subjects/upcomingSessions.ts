import type { UpcomingSessionAnswer } from '@/modules/sessions/upcoming/answers';
import type { MiddlewareSubject } from '../apis';
import { type Classroom, classroomsOf, isBooked } from '../classrooms';
import { timeStateOf, timesOf } from '../courseSessions';
import { frontUrlOf } from '../frontUrl';
import { LIMITED } from '../paging';
import type { Caller } from '../sessions';
import { toSessionAnswer, toTrainers } from './classroomSessions';

/** The same session as in its course, with a few other names. */
function toAnswer(caller: Caller, classroom: Classroom, frontUrl: string): UpcomingSessionAnswer {
  const { course } = classroom.standing;
  const picture = course.image && frontUrl + course.image;
  const { sessionStartdate, ...session } = toSessionAnswer(caller, classroom, frontUrl);
  return {
    ...session,
    moduleTitle: classroom.module.title,
    trainingTitle: course.title,
    sessionStartDate: sessionStartdate,
    trainers: toTrainers(classroom),
    trainingImgMobile: picture,
    trainingImgTablet: picture,
  };
}

/** The classroom sessions that a learner is registered for, the soonest first. */
export const upcomingSessions: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: { limit: string } }>(
    '/sessions/getUserUpcomingSessions',
    { schema: { querystring: LIMITED } },
    async (request): Promise<UpcomingSessionAnswer[]> => {
      const caller = callerOf(request);
      const frontUrl = frontUrlOf(caller.company, request);
      return classroomsOf(caller)
        .filter(({ standing, session }) => isBooked(standing, session) && timeStateOf(session) !== 'finished')
        .sort((a, b) => timesOf(a.session).start.localeCompare(timesOf(b.session).start))
        .slice(0, Number(request.query.limit))
        .map((classroom) => toAnswer(caller, classroom, frontUrl));
    },
  );
};
