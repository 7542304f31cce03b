import type { ModeratorAnswer, ModuleSessionsAnswer, SessionAnswer } from '@/modules/sessions/answers';
import type { MiddlewareSubject } from '../apis';
import { type Classroom, findClassroom, findModule, isBooked } from '../classrooms';
import { countSeatsTaken, languageOf, meetingTypeOf, timeStateOf, timesOf, typeOf } from '../courseSessions';
import { completeRecord, completeText, frontUrlOf } from '../frontUrl';
import { refusal } from '../platform';
import type { Leader } from '../scenarios/types';
import type { Caller } from '../sessions';
import { toNeighbours } from './stepContents';

interface OfSession {
  Params: { session: string };
}

const toModerators = (leaders: Leader[] = []): ModeratorAnswer[] =>
  leaders.map(({ firstname, lastname }) => ({ userFirstname: firstname, userLastname: lastname }));

/** They lead the sessions that have nobody of their own. */
export const toTrainers = ({ standing, module }: Pick<Classroom, 'standing' | 'module'>): ModeratorAnswer[] =>
  toModerators(module.leaders ?? standing.course.designers);

/** One session of a module is enough. */
const canRegister = ({ company }: Caller, { standing, module, session }: Classroom): boolean =>
  !module.sessions.some((other) => isBooked(standing, other)) &&
  timeStateOf(session) !== 'finished' &&
  countSeatsTaken(company, session) < session.seats;

const canUnregister = ({ standing, session }: Classroom): boolean =>
  isBooked(standing, session) && timeStateOf(session) === 'upcoming';

export function toSessionAnswer(caller: Caller, classroom: Classroom, frontUrl: string): SessionAnswer {
  const { standing, session } = classroom;
  const { start, end, startUtc, endUtc } = timesOf(session);
  return {
    sessionId: session.id,
    trainingState: 'validated',
    sessionDuration: session.minutes,
    sessionRegistered: isBooked(standing, session),
    sessionStartdate: start,
    sessionEndDate: end,
    sessionStartDateUtc: startUtc,
    sessionEndDateUtc: endUtc,
    sessionLocation: completeRecord(session.location, frontUrl),
    sessionRoom: session.room,
    nbSessionsubscription: countSeatsTaken(caller.company, session),
    sessionSeats: session.seats,
    timeState: timeStateOf(session),
    sessionState: session.state,
    canRegister: canRegister(caller, classroom),
    canUnregister: canUnregister(classroom),
    moderators: toModerators(session.leaders),
    sessionDescription: completeText(session.description ?? '', frontUrl),
    sessionLanguage: languageOf(caller.company, session),
    sessionMeetingType: meetingTypeOf(session),
    sessionMeetingUrl: session.meetingUrl ? frontUrl + session.meetingUrl : null,
    sessionType: typeOf(session),
  };
}

/** The classroom modules of the courses that a learner follows. */
export const classroomSessions: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Params: { module: string } }>(
    '/sessions/getAllSessionsForTrainingView/:module',
    async (request): Promise<ModuleSessionsAnswer> => {
      const caller = callerOf(request);
      const { standing, element } = findModule(caller, request.params.module);
      const { module } = element;
      const frontUrl = frontUrlOf(caller.company, request);
      return {
        sessions: module.sessions.map((session) => toSessionAnswer(caller, { standing, module, session }, frontUrl)),
        trainers: toTrainers({ standing, module }),
        documents: completeRecord(module.documents ?? [], frontUrl).map(({ name, url }) => ({
          documentName: name,
          url,
        })),
        nav: toNeighbours(standing, element),
        module: {
          moduleId: module.id,
          moduleTitle: module.title,
          modulePhysicalType: 'physical',
          trainingId: standing.course.id,
        },
      };
    },
  );

  scope.get<OfSession>('/trainings/Training/trainingSessionRegister/:session', async (request) => {
    const caller = callerOf(request);
    const classroom = findClassroom(caller, request.params.session);
    if (!canRegister(caller, classroom)) throw refusal(409, 'The session is full or over, or another one is booked');
    const { subscription } = classroom.standing;
    subscription.sessions = [...(subscription.sessions ?? []), classroom.session.id];
    return {};
  });

  scope.get<OfSession>('/trainings/Training/trainingSessionUnregister/:session', async (request) => {
    const classroom = findClassroom(callerOf(request), request.params.session);
    if (!canUnregister(classroom)) throw refusal(409, 'The session has begun, or was never booked');
    const { subscription } = classroom.standing;
    subscription.sessions = subscription.sessions?.filter((id) => id !== classroom.session.id);
    return {};
  });
};
