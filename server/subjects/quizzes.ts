import type { StepContentAnswer } from '@/modules/steps/answers';
import type { MiddlewareSubject } from '../apis';
import { countTriesLeft, drawQuestions, findAsked, findObstacle, takeAnswers } from '../attempts';
import { TEXTS, type Texts } from '../bodies';
import { completeRecord, frontUrlOf } from '../frontUrl';
import { type Element, isOpen } from '../learning';
import { refusal } from '../platform';
import type { Attempt, Question, Step } from '../scenarios/types';
import { findContent, findStep, recordOf } from '../stepRecords';
import { findOwnFile } from '../storedFiles';

interface OfStep {
  Params: { step: string };
}

/** Where each kind of questions is read and answered. */
const ADDRESSES: [content: string, validation: string, kinds: Step['kind'][]][] = [
  ['/step_quiz', 'validateQuiz', ['quiz', 'exam']],
  ['/step_randomquiz', 'validateQuiz', ['randomquiz']],
  ['/step_survey', 'validateSurvey', ['survey']],
];

/** What the corrector has written stands beside a question that is asked again. */
const toCorrection = ({ correction, reopened }: Partial<Question> = {}): Partial<Question> => ({
  correction,
  reopened,
});

const toRules = (step: Step, attempt: Attempt | undefined): StepContentAnswer => {
  const { limited, minimumscore, timer, showcorrection } = step.quiz ?? {};
  const triesLeft = countTriesLeft(step, attempt);
  return { limited, minimumscore, timer, showcorrection, remainingTest: triesLeft, remainingAttempts: triesLeft };
};

const toOutcome = ({ quiz }: Step, { result, secondsSpent }: Attempt): StepContentAnswer => ({
  timespent: secondsSpent,
  result,
  success: result !== undefined && result >= (quiz?.minimumscore ?? 0),
});

/** Steps that ask questions. */
export const quizzes: MiddlewareSubject = (scope, { callerOf }, platform) => {
  for (const [content, validation, kinds] of ADDRESSES) {
    const isOfKind = (element: Element | undefined): element is Element & { step: Step } =>
      element?.step !== undefined && kinds.includes(element.step.kind);

    scope.get<OfStep & { Querystring: { correction?: string } }>(
      `${content}/:step`,
      async (request): Promise<StepContentAnswer> => {
        const caller = callerOf(request);
        const element = findContent(caller, Number(request.params.step));
        if (!isOfKind(element)) throw refusal(404, 'The user has no such step');
        if (!isOpen(element.module)) return {};

        const { step, record } = element;
        const attempt = record?.attempt;
        const corrected = request.query.correction === 'false' ? undefined : attempt;
        const questions = corrected ? findAsked(step, corrected) : drawQuestions(step, caller.user, attempt);
        const frontUrl = frontUrlOf(caller.company, request);
        const toAddress = (path: string | null | undefined) => path && frontUrl + path;
        return {
          stepType: step.kind,
          ...toRules(step, attempt),
          ...(attempt && toOutcome(step, attempt)),
          correction: attempt !== undefined,
          reopened: record?.isReopened ?? false,
          questions: questions.map((question) => {
            const id = question.questionanswerId;
            const answer = corrected?.answers[id] ?? toCorrection(attempt?.answers[id]);
            return {
              ...question,
              ...answer,
              ...completeRecord(
                {
                  response: question.response,
                  originalResponse: question.originalResponse,
                  userAnswers: answer.userAnswers,
                },
                frontUrl,
              ),
              idStep: step.id,
              questionImage: toAddress(question.questionImage),
              videolink: toAddress(answer.videolink),
              fileurl: toAddress(answer.fileurl),
            };
          }),
        };
      },
    );

    scope.post<OfStep & { Body: Texts }>(
      `${content}/${validation}/:step`,
      { schema: { body: TEXTS } },
      async (request) => {
        const caller = callerOf(request);
        const element = findStep(caller, Number(request.params.step));
        if (!isOfKind(element) || !isOpen(element.module)) throw refusal(404, 'The step is not open to the user');

        const { step } = element;
        const record = recordOf(caller, step.id);
        const error = findObstacle(step, record);
        if (error) return { error };

        takeAnswers(step, caller.user, record, request.body, (id) => {
          const file = id && findOwnFile(platform, caller, (candidate) => String(candidate.id) === id);
          if (id && !file) throw refusal(404, 'The user has no such file');
          return file || undefined;
        });
        return undefined;
      },
    );
  }
};
