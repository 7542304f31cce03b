import type {
  EvaluationAnswer,
  EvaluationQuestionAnswer,
  PendingEvaluationAnswer,
} from '@/modules/evaluations/answers';
import type { MiddlewareSubject } from '../apis';
import { recordsOf, TEXTS, type Texts, textFields } from '../bodies';
import { standingsOf } from '../learning';
import { refusal } from '../platform';
import type { AnsweredEvaluation, Course, Evaluation, EvaluationQuestion } from '../scenarios/types';
import type { Caller } from '../sessions';

interface Asked {
  course: Course;
  evaluation: Evaluation;
  answered?: AnsweredEvaluation;
}

/** Those of the courses that the user follows. */
const evaluationsOf = ({ company, user }: Caller): Asked[] =>
  standingsOf(company, user).flatMap(({ course }) =>
    (course.evaluations ?? []).map((evaluation) => ({
      course,
      evaluation,
      answered: user.evaluations.find(({ id }) => id === evaluation.id),
    })),
  );

export const pendingEvaluationsOf = (caller: Caller): Asked[] =>
  evaluationsOf(caller)
    .filter(({ answered }) => !answered)
    .sort((a, b) => a.evaluation.id - b.evaluation.id);

function findEvaluation(caller: Caller, id: string): Asked {
  const found = evaluationsOf(caller).find(({ evaluation }) => String(evaluation.id) === id);
  if (!found) throw refusal(404, 'Nobody asks the user this');
  return found;
}

const STARS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/** With what all learners have answered. Texts are nobody else's affair. */
function toQuestion(question: EvaluationQuestion, answered?: AnsweredEvaluation): EvaluationQuestionAnswer {
  const { id, type, question: text, isMandatory, choices = {}, votes } = question;
  const count = Object.values(votes).reduce((total, number) => total + number, 0);
  const countOf = (option: number | string) => votes[option] ?? 0;
  const percentOf = (option: number | string) => Math.round((100 * countOf(option)) / Math.max(count, 1));
  const sum = STARS.reduce((total, stars) => total + stars * countOf(stars), 0);
  return {
    id,
    type,
    question: text,
    isMandatory,
    ...(type === 'openchoice' && { userAnswer: answered?.answers[id] }),
    ...(type === 'survey' && {
      answers: Object.entries(choices).map(([choice, answer]) => ({
        id: Number(choice),
        answer,
        count: countOf(choice),
        percent: percentOf(choice),
      })),
    }),
    ...(type === 'evaluation' && {
      count,
      average: sum / Math.max(count, 1),
      ...Object.fromEntries(STARS.map((stars) => [`eval${stars}`, countOf(stars)])),
      ...Object.fromEntries(STARS.map((stars) => [`percent${stars}`, percentOf(stars)])),
    }),
  };
}

function addVote({ type, choices = {}, votes }: EvaluationQuestion, answer: string): void {
  const options = type === 'evaluation' ? STARS.map(String) : Object.keys(choices);
  if (options.includes(answer)) votes[answer] = (votes[answer] ?? 0) + 1;
}

interface OfEvaluation {
  Params: { id: string };
}

/** What learners say about their courses. */
export const evaluations: MiddlewareSubject = (scope, { callerOf }) => {
  scope.get<OfEvaluation>('/trainingevaluations/getEvaluation/:id', async (request): Promise<EvaluationAnswer> => {
    const { course, evaluation, answered } = findEvaluation(callerOf(request), request.params.id);
    return {
      id: evaluation.id,
      name: evaluation.name,
      trainingTitle: course.title,
      corrected: answered !== undefined,
      questions: evaluation.questions.map((question) => toQuestion(question, answered)),
    };
  });

  scope.get(
    '/trainingevaluations/getOnHoldEvaluations',
    async (request): Promise<PendingEvaluationAnswer[]> =>
      pendingEvaluationsOf(callerOf(request)).map(({ course, evaluation: { id, name, type, date } }) => ({
        trainingevaluationId: String(id),
        evaluationDate: date,
        evaluationName: name,
        trainingTitle: course.title,
        trainingevaluationType: type,
      })),
  );

  scope.post<OfEvaluation & { Body: Texts }>(
    '/usertrainingevaluations/postUserAnswers/:id',
    { schema: { body: TEXTS } },
    async (request) => {
      const caller = callerOf(request);
      const { evaluation, answered } = findEvaluation(caller, request.params.id);
      if (answered) return 'already_exist';

      const sent = new Map(recordsOf(request.body, 'data[answers]').map(({ id, answer = '' }) => [id, answer]));
      const answers = evaluation.questions.map((question) => [question, sent.get(String(question.id)) ?? ''] as const);
      for (const [question, answer] of answers) addVote(question, answer);
      caller.user.evaluations.push({
        id: evaluation.id,
        answers: Object.fromEntries(answers.map(([{ id }, answer]) => [id, answer])),
        isForced: true,
      });
      return undefined;
    },
  );

  scope.post<{ Body: { trainingEvaluationId: string } }>(
    '/trainingevaluations/removeForcedEvaluation',
    { schema: { body: textFields('trainingEvaluationId') } },
    async (request) => {
      const { answered } = findEvaluation(callerOf(request), request.body.trainingEvaluationId);
      if (!answered) throw refusal(404, 'The user has not answered yet');
      answered.isForced = false;
    },
  );
};
