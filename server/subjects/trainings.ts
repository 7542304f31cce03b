import type {
  ModuleAnswer,
  NextElementAnswer,
  StepAnswer,
  TrainingDetailAnswer,
  TrainingEndAnswer,
  TrainingResultsAnswer,
  UnfinishedItem,
} from '@/modules/trainings/answers';
import type { MiddlewareSubject } from '../apis';
import { bestScoreOf, findQuestions } from '../boosts';
import { isBooked } from '../classrooms';
import { typeOf } from '../courseSessions';
import { fromToday } from '../dates';
import { completeText, frontUrlOf } from '../frontUrl';
import {
  countComments,
  countParticipants,
  type Element,
  findUnfinished,
  followersOf,
  isBlocked,
  isOpen,
  meanOf,
  pathStandingsOf,
  type Standing,
  standingIn,
  standingsOf,
} from '../learning';
import type { Course, Module, Step, Subscription } from '../scenarios/types';
import type { Caller } from '../sessions';

interface OfCourse {
  Params: { id: string };
  Querystring: { checkAvailabilityToBoost?: string };
}

const OPENS = '09:00:00';
const CLOSES = '18:00:00';

/** Courses without a time of their own are always open. */
const toOpenDays = ({ openFrom, openUntil }: Subscription): TrainingDetailAnswer['trainingsession'] => ({
  trainingsubscriptionState: 'validated',
  trainingSessionStartDate: openFrom === undefined ? null : fromToday(openFrom, OPENS),
  trainingSessionEndDate: openUntil === undefined ? null : fromToday(openUntil, CLOSES),
  trainingSessionStartDateUtc: openFrom === undefined ? null : fromToday(openFrom, OPENS, true),
  trainingSessionEndDateUtc: openUntil === undefined ? null : fromToday(openUntil, CLOSES, true),
});

function toStep(standing: Standing, step: Step): StepAnswer {
  const element = standing.elements.find((candidate) => candidate.step === step);
  const { state, score = null, isReopened = false } = element?.record ?? {};
  return {
    id: step.id,
    title: step.title,
    position: step.position,
    stepWidget: step.kind,
    uploadType: step.uploadType,
    type: null,
    userState: toUserState(state),
    score,
    reopened: isReopened,
    blocked: isBlocked(standing, element),
    minSpendingDuration: step.minutes ?? 0,
  };
}

const STATES = ['success', 'failed', 'pending'] as const;

const toUserState = (state: string | null | undefined): StepAnswer['userState'] =>
  STATES.find((known) => known === state) ?? 'notstarted';

function toModuleState(elements: Element[]): ModuleAnswer['state'] {
  if (elements.every(({ isDone }) => isDone)) return 'success';
  return elements.some(({ record }) => record?.state) ? 'pending' : 'notstarted';
}

function toModule(standing: Standing, module: Module): ModuleAnswer {
  const elements = standing.elements.filter((element) => element.module === module);
  const booked = module.sessions.find((session) => isBooked(standing, session));
  return {
    id: module.id,
    title: module.title,
    type: module.isClassroom ? 'physical' : 'online',
    position: module.position,
    state: toModuleState(elements),
    blocked: isBlocked(standing, elements[0]),
    isModuleAccessible: isOpen(module),
    moduleDelayDate: isOpen(module) ? null : fromToday(module.opensIn ?? 0, OPENS, true),
    sessionSubscribedTo: booked ? { sessionType: typeOf(booked) } : null,
    steps: module.steps.map((step) => toStep(standing, step)),
  };
}

const toUnfinishedItem = ({ module, step, isPendingExam }: Element): UnfinishedItem =>
  step ? { type: 'step', id: step.id, isPendingExam } : { type: 'sessions', id: module.id, isPendingExam };

const toNextElement = ({ module, step }: Element): NextElementAnswer => ({
  type: step ? 'step' : 'sessions',
  idElem: step?.id ?? module.id,
  elemTitle: step?.title ?? module.title,
  elemType: step?.kind ?? null,
  moduleTitle: module.title,
});

const toWays = ({ type }: Pick<Course, 'type'>) => ({
  online: type === 'elearning' || type === 'blended',
  physical: type !== 'elearning',
});

/** Within a path there is no end of a course, only one of the path or the way to its next course. */
function toEndWithinPath(
  { company, user }: Caller,
  { course }: Standing,
  frontUrl: string,
): Partial<TrainingEndAnswer> {
  const found = pathStandingsOf(company, user).find(({ path }) => path.courses.includes(course.id));
  if (!found) return { trainingDetails: { imgUrl: course.image && frontUrl + course.image, ...toWays(course) } };

  const { path, standings } = found;
  const { online, physical } = toWays(path);
  return {
    pathDetails: {
      pathTitle: path.title,
      pathImgUrl: path.image && frontUrl + path.image,
      pathBlended: online && physical,
      pathOnline: online,
      pathPhysical: physical,
    },
    path: standings.map(({ course: other, subscription, progress }) => ({
      trainingId: other.id,
      currentTraining: other === course,
      imgUrl: other.image && frontUrl + other.image,
      trainingTitle: other.title,
      progress,
      isBlocked: subscription.isLocked ?? false,
      ...toWays(other),
    })),
    nextTraining: standings.find(({ status }) => status !== 'finished')?.course.id ?? null,
  };
}

/** One course that a learner follows. */
export const trainings: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<OfCourse>(
    '/trainings/Training/getTrainingViewDetails/:id',
    async (request): Promise<TrainingDetailAnswer> => {
      const caller = callerOf(request);
      const { company, user } = caller;
      const standing = standingIn(caller, request.params.id);
      const { course, subscription, progress, score } = standing;
      const frontUrl = frontUrlOf(company, request);
      const picture = course.image && frontUrl + course.image;
      const unfinished = findUnfinished(standing);
      const questions = findQuestions(standing);
      return {
        training: {
          trainingId: course.id,
          trainingTitle: course.title,
          trainingType: course.type,
          trainingImgUrl: picture,
          trainingImgUrlTablet: picture,
          duration: course.duration,
          nbRegisteredUsers: countParticipants(company, course),
          nbComments: countComments(company, course),
          trainingDescription: completeText(course.description, frontUrl),
          trainingObjective: completeText(course.objective, frontUrl),
          trainingSequence: Number(course.isSequential),
          trainingMinTimeToSpend: Number(course.modules.some(({ steps }) => steps.some(({ minutes }) => minutes))),
          trainingCatalogexternal: course.external !== null,
          trainingCatalogname: course.external?.catalogue ?? null,
          trainingCatalogurl: course.external && frontUrl + course.external.url,
        },
        trainingsubscription: {
          // This id stays the same when newer subscriptions come before it.
          id: user.subscriptions.length - user.subscriptions.indexOf(subscription),
          iduser: user.id,
          progress,
          score,
          deadline: subscription.dueIn === undefined ? null : fromToday(subscription.dueIn, '23:59:59'),
        },
        trainingsession: toOpenDays(subscription),
        trainers: course.designers.map(({ id, firstname, lastname, picture: portrait }) => ({
          userId: id,
          userFirstname: firstname,
          userLastname: lastname,
          creatorDisplayName: `${firstname} ${lastname}`,
          imageUrl: portrait && frontUrl + portrait,
        })),
        modules: course.modules.map((module) => toModule(standing, module)),
        unfinishedItem: unfinished ? toUnfinishedItem(unfinished) : null,
        trainingBoostInfo:
          request.query.checkAvailabilityToBoost && questions.length > 0
            ? {
                trainingId: course.id,
                imgUrl: picture,
                title: course.title,
                bestScore: bestScoreOf(user, course.id),
                questionsToReviewIds: questions.map(({ questionanswerId }) => questionanswerId),
              }
            : null,
      };
    },
  );

  scope.get<OfCourse>('/trainings/getTrainingNextElement/:id', async (request) => {
    const next = findUnfinished(standingIn(callerOf(request), request.params.id));
    return next && toNextElement(next);
  });

  scope.get<OfCourse>(
    '/trainings/mobile/getTrainingSubscriptionResults/:id',
    async (request): Promise<TrainingResultsAnswer> => {
      const caller = callerOf(request);
      const { course, progress, score, secondsSpent, visits } = standingIn(caller, request.params.id);
      const others = followersOf(caller.company, course).flatMap((user) => standingsOf(caller.company, user));
      return {
        results: {
          totalTime: secondsSpent,
          progress,
          score,
          averageScore: meanOf(others.filter((other) => other.course === course).map((other) => other.score)),
          nbConnexion: visits.length,
          lastConnexion: visits.at(-1) ?? null,
        },
        ranking: course.ranking,
        nbSkills: caller.user.skills[course.id]?.length ?? 0,
      };
    },
  );

  scope.get<OfCourse>(
    '/trainingsubscriptions/checkIfEndedTrainingV5/:id',
    async (request): Promise<TrainingEndAnswer> => {
      const caller = callerOf(request);
      const standing = standingIn(caller, request.params.id);
      const { course, status, secondsSpent, score } = standing;
      if (status !== 'finished') return { done: false };
      return {
        done: true,
        trainingSubscriptionDetails: { totalTime: secondsSpent, score },
        certificate: course.certificate ? { iconName: course.certificate, imgUrl: null } : null,
        ...toEndWithinPath(caller, standing, frontUrlOf(caller.company, request)),
      };
    },
  );
};
