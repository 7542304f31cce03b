import type {
  CatalogModuleAnswer,
  CatalogSessionAnswer,
  CatalogTrainingAnswer,
  SessionGroupAnswer,
  StepCounts,
  TrainingSessionAnswer,
  UserReviewAnswer,
} from '@/modules/catalog/answers';
import type { MiddlewareSubject } from '../apis';
import { countGroupSeatsTaken, isOnScreen, toSession } from '../courseSessions';
import { dateFor, fromToday } from '../dates';
import { completeRecord, completeText, frontUrlOf } from '../frontUrl';
import { countComments, countParticipants, standingsOf } from '../learning';
import { refusal } from '../platform';
import type { Company, Course, CourseSession, Module, Review, SessionGroup, User } from '../scenarios/types';
import type { Caller } from '../sessions';
import { sign } from '../signatures';
import { findCourse } from './catalog';

interface OfCourse {
  Params: { id: string };
}

/** Whether the user has finished the course. */
export const isDone = ({ company, user }: Caller, course: Course): boolean =>
  standingsOf(company, user).some((standing) => standing.course === course && standing.status === 'finished');

export const requirementsOf = ({ courses }: Company, { registration }: Course): Course[] =>
  registration.requires.flatMap((id) => courses.find((course) => course.id === id) ?? []);

const titlesOf = (labels: { id: number; title: string }[], ids: number[]) =>
  labels.filter(({ id }) => ids.includes(id)).map(({ id, title }) => ({ id, title }));

/** Where the sessions take place: all in rooms, all on the screen, or both. */
function toPlace(sessions: CourseSession[]): string {
  const [kind, ...others] = new Set(sessions.map(isOnScreen));
  if (kind === undefined || others.length > 0) return 'physical_remote';
  return kind ? 'remote' : 'physical';
}

function countSteps({ steps }: Module): StepCounts {
  const counts: StepCounts = {};
  for (const { kind } of steps) counts[kind] = (counts[kind] ?? 0) + 1;
  return counts;
}

const toModule = (company: Company, module: Module): CatalogModuleAnswer => ({
  moduleId: module.id,
  moduleTitle: module.title,
  moduleDescription: module.description,
  moduleModuletype: module.isClassroom ? 'physical' : 'online',
  modulePhysicalType: module.isClassroom ? toPlace(module.sessions) : null,
  steps: module.isClassroom ? [] : countSteps(module),
  sessions: module.sessions.map((session) => toSession(company, module, session)),
});

const listSessions = (company: Company, { modules }: Course) =>
  modules.flatMap((module) => module.sessions.map((session) => toSession(company, module, session)));

const toGroup = (company: Company, course: Course, group: SessionGroup): SessionGroupAnswer => ({
  sessionGroupId: group.id,
  sessionGroupTitle: group.title,
  sessionGroupSeats: group.seats,
  nbSessionGroupsubscription: countGroupSeatsTaken(company, group),
  sessions: listSessions(company, course).filter(({ sessionId }) => group.sessions.includes(sessionId)),
});

const toOwnReview = (review: Review, author: User, frontUrl: string): UserReviewAnswer => ({
  reviewValue: review.stars,
  reviewTitle: review.title,
  reviewReviewcontent: review.content,
  reviewCreatedate: dateFor(author, review.date),
  reviewShare: review.isShared,
  reviewUserfirstname: review.firstname,
  reviewUserlastname: review.lastname,
  reviewUserdisplayname: `${review.firstname} ${review.lastname}`,
  userImgUrl: review.picture && frontUrl + review.picture,
  userImgUrlTablet: review.picture && frontUrl + review.picture,
});

function toTraining(company: Company, course: Course, frontUrl: string): Required<CatalogTrainingAnswer['training']> {
  const { name, labels } = company;
  const { description, objective, duration, external, image, presentation, registration } = course;
  const [language = null, ...translations] = (presentation.languages ?? []).flatMap(
    (id) => labels.languages.find((label) => label.id === id)?.title ?? [],
  );
  const { text, banner = null, film, page, program, rules, website, weeks } = presentation;
  return {
    ...completeRecord(
      {
        trainingTitle: course.title,
        trainingCatalogurl: external?.url ?? null,
        trainingImgUrlTablet: image,
        trainingImgUrlMobile: image,
        trainingBannerUrlTablet: banner,
        trainingBannerUrlMobile: banner,
        trainingReglementUrl: rules ?? null,
        externalurl: website ?? null,
        urlvideo: page ?? null,
        trainingVideoUrlMobile: film ?? null,
      },
      frontUrl,
    ),
    trainingType: course.type,
    trainingShortDescription: text ?? null,
    trainingDescription: completeText(description, frontUrl),
    trainingObjective: completeText(objective, frontUrl),
    nbComments: countComments(company, course),
    eduduration: duration,
    totalModuleDuration: String(duration ?? 0),
    deadlineType: weeks ? 'relative' : null,
    deadlineFixedEndDate: null,
    deadlineRelativeDuration: weeks ?? null,
    deadlineRelativeDurationType: weeks ? 'week' : null,
    trainingCatalogexternal: external !== null,
    trainingCatalogname: external?.catalogue ?? null,
    trainingRegistration: course.isOffered && registration.isOpen,
    registertype: registration.periods.length > 0 ? 'session' : null,
    trainingCompany: name,
    displayTrainingCompany: true,
    languageTraduce: language,
    translations: translations.map((traduce) => ({ traduce })),
    trainingPrice: course.price?.toFixed(2) ?? null,
    canDownloadTrainingProgram: program !== undefined,
  };
}

function toDetail(caller: Caller, course: Course, frontUrl: string): Required<CatalogTrainingAnswer> {
  const { company, user } = caller;
  const subscription = user.subscriptions.find(({ courseId }) => courseId === course.id);
  const requirements = requirementsOf(company, course).map((required) => ({
    trainingId: required.id,
    trainingTitle: required.title,
    imageUrlMobile: required.image && frontUrl + required.image,
    isAccessible: required.isOffered || user.subscriptions.some(({ courseId }) => courseId === required.id),
    isDone: isDone(caller, required),
  }));
  const ownReview = course.reviews.find(({ userId }) => userId === user.id);
  return {
    training: toTraining(company, course, frontUrl),
    nbRegisteredValidated: countParticipants(company, course),
    certificat: course.certificate,
    registered: subscription ? (subscription.isPending ? 'pending' : 'validated') : null,
    blocked: subscription?.isLocked ?? false,
    prerequisitesDone: { areDone: requirements.every((required) => required.isDone), details: requirements },
    modules: course.modules.map((module) => toModule(company, module)),
    sessionGroups: course.registration.groups.map((group) => toGroup(company, course, group)),
    keywords: titlesOf(company.labels.keywords, course.keywords).map(({ id, title }) => ({ id, name: title })),
    trainers: course.designers.map(({ firstname, lastname }) => ({
      userUsername: `${firstname}.${lastname}`.toLowerCase(),
      userFirstname: firstname,
      userLastname: lastname,
    })),
    userReview: ownReview ? toOwnReview(ownReview, user, frontUrl) : null,
    canWriteReview: isDone(caller, course),
    skills: titlesOf(company.labels.skills, course.skills),
    presentationFiles: (course.presentation.files ?? []).map(({ id, name, url }) => ({
      trainingPrezId: id,
      trainingPrezName: name,
      trainingPrezUrl: frontUrl + url,
    })),
  };
}

/** What the catalogue tells of one course. */
export const catalogTraining: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<OfCourse>(
    '/trainings/Marlune/getMarluneTrainingDetails/:id',
    async (request): Promise<CatalogTrainingAnswer> => {
      const caller = callerOf(request);
      return toDetail(caller, findCourse(caller, request.params.id), frontUrlOf(caller.company, request));
    },
  );

  scope.get<OfCourse>(
    '/trainingsessions/getTrainingSessions/:id',
    async (request): Promise<TrainingSessionAnswer[]> =>
      findCourse(callerOf(request), request.params.id).registration.periods.map(({ id, startsIn, endsIn }) => ({
        id,
        startdate: fromToday(startsIn, '09:00:00'),
        enddate: fromToday(endsIn, '18:00:00'),
      })),
  );

  scope.get<OfCourse>(
    '/sessions/TrainingBoard/getAllSessionFromTraining/:id',
    async (request): Promise<{ upComingSession: CatalogSessionAnswer[] }> => {
      const caller = callerOf(request);
      return { upComingSession: listSessions(caller.company, findCourse(caller, request.params.id)) };
    },
  );

  scope.get<OfCourse & { Querystring: { type: string } }>(
    '/documents/getTrainingProgram/:id',
    {
      schema: {
        querystring: { type: 'object', required: ['type'], properties: { type: { const: 'trainingProgram' } } },
      },
    },
    async (request) => {
      const { program } = findCourse(callerOf(request), request.params.id).presentation;
      if (!program) throw refusal(404, 'The course has no programme');
      return { token: sign({ documentId: program.id }), iddocument: program.id };
    },
  );
};
