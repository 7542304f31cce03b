import type {
  BoostDataAnswer,
  BoostPathAnswer,
  BoostQuestionsAnswer,
  BoostsPathAnswer,
  BoostTraining,
  StoredBoostAnswer,
} from '@/modules/boost/answers';
import type { MiddlewareSubject } from '../apis';
import { recordsOf, TEXTS, type Texts, toIds } from '../bodies';
import { type Boostable, bestScoreOf, boostableOf, boostsOf, findBoostables } from '../boosts';
import { completeRecord, completeText, frontUrlOf } from '../frontUrl';
import { type PathStanding, pathStandingsOf } from '../learning';
import { COUNT, toPage } from '../paging';
import type { Question, User } from '../scenarios/types';

interface DataQuery {
  page: string;
  itemsPerPage: string;
  searchByName: string;
  topTrainingsLimit?: string;
}

const DATA_QUERY = {
  type: 'object',
  additionalProperties: false,
  required: ['itemsPerPage'],
  properties: {
    page: { ...COUNT, default: '1' },
    itemsPerPage: COUNT,
    searchByName: { type: 'string', default: '' },
    topTrainingsLimit: COUNT,
  },
};

const ID = { type: 'string', pattern: '^\\d+$' };
const IDS = { anyOf: [ID, { type: 'array', items: ID }] };

interface PathQuery {
  'trainingsId[]'?: string | string[];
}

const PATH_QUERY = { type: 'object', additionalProperties: false, properties: { 'trainingsId[]': IDS } };

interface RunQuery {
  trainingId: string;
  availableTimeForBoost?: string;
  'questionsIdsUsed[]'?: string | string[];
}

const RUN_QUERY = {
  type: 'object',
  additionalProperties: false,
  required: ['trainingId'],
  properties: { trainingId: { type: 'string' }, availableTimeForBoost: COUNT, 'questionsIdsUsed[]': IDS },
};

/** Handed out when the learner goes on. */
const FURTHER_QUESTIONS = 5;

const toTraining = ({ standing, questions }: Boostable, user: User, frontUrl: string): BoostTraining => {
  const { course, progress } = standing;
  return {
    trainingId: course.id,
    title: course.title,
    type: course.type,
    imgUrl: course.image && frontUrl + course.image,
    bestScore: bestScoreOf(user, course.id),
    questionsToReviewIds: questions.map(({ questionanswerId }) => questionanswerId),
    trainingProgress: progress,
    trainingDuration: course.duration,
  };
};

/** Nothing for a path without a course that can be boosted. */
function toPath({ path }: PathStanding, trainings: BoostTraining[], frontUrl: string): BoostPathAnswer[] {
  const own = trainings.map(({ trainingId }) => trainingId).filter((id) => path.courses.includes(id));
  const picture = path.image && frontUrl + path.image;
  return own.length > 0
    ? [{ pathId: path.id, title: path.title, imgUrl: picture, trainingsToReview: own.length, idtrainings: own }]
    : [];
}

/** First those that were never boosted. */
const byNeed = (a: BoostTraining, b: BoostTraining): number => (a.bestScore ?? -1) - (b.bestScore ?? -1);

const toQuestion = (question: Question, frontUrl: string): Question => ({
  ...completeRecord(question, frontUrl),
  question: completeText(question.question ?? '', frontUrl),
  explication: question.explication && completeText(question.explication, frontUrl),
});

/** How a learner did, beside the tries before. */
function toResults(user: User, courseId: number, startDate: string): StoredBoostAnswer {
  const tries = boostsOf(user, courseId);
  const place = tries.findIndex((boost) => boost.startDate === startDate);
  const currentScore = tries[place]?.score ?? 0;
  const lastScore = tries[place - 1]?.score;
  return {
    numOfFinishedBoost: user.boosts?.length ?? 0,
    highestScore: bestScoreOf(user, courseId),
    currentScore,
    lastScore: lastScore ?? null,
    results: tries.map(({ score }) => ({ score })),
    showSinceLastTry: lastScore !== undefined,
    scoreSinceLastTry: currentScore - (lastScore ?? currentScore),
  };
}

/** Courses whose questions are worth repeating. */
export const boosts: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<{ Querystring: DataQuery }>(
    '/boosts/getBoostData',
    { schema: { querystring: DATA_QUERY } },
    async (request): Promise<BoostDataAnswer> => {
      const caller = callerOf(request);
      const { company, user } = caller;
      const { page, itemsPerPage, searchByName, topTrainingsLimit } = request.query;
      const frontUrl = frontUrlOf(company, request);
      const all = findBoostables(caller).map((boostable) => toTraining(boostable, user, frontUrl));
      const isFound = ({ title }: { title: string }) => title.toLowerCase().includes(searchByName.toLowerCase());
      const found = all.filter(isFound);
      const { items, pages, count } = toPage(found, { page, limit: itemsPerPage });
      return {
        trainings: items,
        topTrainingsToBoost: found.toSorted(byNeed).slice(0, Number(topTrainingsLimit ?? 0)),
        learningPaths: pathStandingsOf(company, user)
          .flatMap((standing) => toPath(standing, all, frontUrl))
          .filter(isFound),
        nbPage: pages,
        totalTrainingsToBoost: count,
        numOfFinishedBoost: user.boosts?.length ?? 0,
      };
    },
  );

  scope.get<{ Querystring: PathQuery }>(
    '/boosts/getBoostsPath',
    { schema: { querystring: PATH_QUERY } },
    async (request): Promise<BoostsPathAnswer> => {
      const caller = callerOf(request);
      const ids = toIds(request.query['trainingsId[]']);
      const trainings = findBoostables(caller)
        .filter(({ standing }) => ids.includes(standing.course.id))
        .map((boostable) => toTraining(boostable, caller.user, frontUrlOf(caller.company, request)));
      return { trainings, nbTotal: trainings.length };
    },
  );

  scope.get<{ Querystring: RunQuery }>(
    '/boosts/getQuestions',
    { schema: { querystring: RUN_QUERY } },
    async (request): Promise<BoostQuestionsAnswer> => {
      const caller = callerOf(request);
      const { trainingId, availableTimeForBoost, 'questionsIdsUsed[]': usedIds } = request.query;
      const used = toIds(usedIds);
      const { standing, questions } = boostableOf(caller, trainingId);
      const left = questions.filter(({ questionanswerId }) => !used.includes(questionanswerId));
      const asked = left.slice(0, Number(availableTimeForBoost ?? FURTHER_QUESTIONS));
      const questionsUsed = [...used, ...asked.map(({ questionanswerId }) => questionanswerId)];
      caller.user.boostLengths = { ...caller.user.boostLengths, [standing.course.id]: questionsUsed.length };
      return {
        questions: asked.map((question) => toQuestion(question, frontUrlOf(caller.company, request))),
        questionsUsed,
        hasMoreQuestionsToBoost: left.length > asked.length,
      };
    },
  );

  scope.post<{ Body: Texts }>(
    '/boosts/storeBoost',
    { schema: { body: { ...TEXTS, required: ['trainingId', 'startDate', 'endDate'] } } },
    async (request): Promise<StoredBoostAnswer> => {
      const caller = callerOf(request);
      const { user } = caller;
      const { trainingId = '', startDate = '' } = request.body;
      const { id: courseId } = boostableOf(caller, trainingId).standing.course;
      const answers = recordsOf(request.body, 'questions');
      const right = answers.filter(({ state }) => state === 'success').length;
      // Questions without an answer are wrong.
      const score = Math.floor((100 * right) / Math.max(user.boostLengths?.[courseId] ?? 0, answers.length, 1));

      const former = boostsOf(user, courseId).find((boost) => boost.startDate === startDate);
      if (former) former.score = score;
      else user.boosts = [...(user.boosts ?? []), { courseId, startDate, score }];
      return toResults(user, courseId, startDate);
    },
  );
};
