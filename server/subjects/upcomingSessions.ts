import type { UpcomingSessionAnswer } from '@/modules/sessions/upcoming/answers';
import type { MiddlewareSubject } from '../apis';
import { type Booking, bookingsOf, isOnScreen, toSession } from '../courseSessions';
import { toUtc } from '../dates';
import { frontUrlOf } from '../frontUrl';
import { COUNT } from '../paging';
import type { Company } from '../scenarios/types';

const QUERY = { type: 'object', additionalProperties: false, required: ['limit'], properties: { limit: COUNT } };

/** With its dates by the clocks of this machine. */
function toAnswer(company: Company, { course, module, session }: Booking, frontUrl: string) {
  const { startdate, enddate, subscribers: _, ...details } = toSession(company, module, session);
  const picture = course.image && frontUrl + course.image;
  const hasBegun = new Date(startdate) <= new Date();
  return {
    ...details,
    trainingTitle: course.title,
    sessionStartDate: startdate,
    sessionEndDate: enddate,
    sessionStartDateUtc: toUtc(startdate),
    sessionEndDateUtc: toUtc(enddate),
    timeState: hasBegun ? 'ongoing' : 'upcoming',
    sessionMeetingUrl: isOnScreen(session) ? `${frontUrl}/demo/page` : null,
    trainingImgMobile: picture,
    trainingImgTablet: picture,
    moderators: [],
    trainers: course.designers.map(({ firstname, lastname }) => ({ userFirstname: firstname, userLastname: lastname })),
    canUnregister: !hasBegun,
  } satisfies UpcomingSessionAnswer;
}

/** The classroom sessions that a learner is registered for, the soonest first. */
export const upcomingSessions: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: { limit: string } }>(
    '/sessions/getUserUpcomingSessions',
    { schema: { querystring: QUERY } },
    async (request): Promise<UpcomingSessionAnswer[]> => {
      const caller = callerOf(request);
      const frontUrl = frontUrlOf(caller.company, request);
      return bookingsOf(caller)
        .map((booking) => toAnswer(caller.company, booking, frontUrl))
        .filter(({ sessionEndDate }) => new Date(sessionEndDate) > new Date())
        .sort((a, b) => a.sessionStartDate.localeCompare(b.sessionStartDate))
        .slice(0, Number(request.query.limit));
    },
  );
};
