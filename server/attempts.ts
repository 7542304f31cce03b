import { createHash } from 'node:crypto';
import { recordsOf, type Texts } from './bodies';
import { correct, type FindFile } from './corrections';
import { clockIn } from './dates';
import type { Attempt, Question, Quiz, Step, StepRecord, User } from './scenarios/types';

type Answer = Attempt['answers'][string];

const NO_QUESTIONS: Quiz = { questions: [] };

const quizOf = ({ quiz = NO_QUESTIONS }: Step): Quiz => quiz;

const isSentBack = (answer: Answer | undefined): boolean => answer?.reopened === 'true';

/** What the next try asks. Questions that are drawn stay the same until they are sent. */
export function drawQuestions(step: Step, user: User, attempt: Attempt | undefined): Question[] {
  const { questions, drawn } = quizOf(step);
  if (!drawn) return questions;
  const toLot = ({ questionanswerId }: Question) =>
    createHash('sha256').update(`${user.id} ${attempt?.number} ${questionanswerId}`).digest('hex');
  return [...questions].sort((a, b) => toLot(a).localeCompare(toLot(b))).slice(0, drawn);
}

export const findAsked = (step: Step, { answers }: Attempt): Question[] =>
  quizOf(step).questions.filter(({ questionanswerId }) => answers[questionanswerId]);

export const countTriesLeft = (step: Step, attempt: Attempt | undefined): number | null => {
  const { limited } = quizOf(step);
  return limited ? limited - (attempt?.number ?? 0) : null;
};

/** Why the platform takes no answers any more. */
export function findObstacle(step: Step, { attempt, isReopened }: StepRecord): string | undefined {
  if (!attempt) return undefined;
  const isAnsweredOnce = step.kind === 'exam' || step.kind === 'survey';
  if (isAnsweredOnce) return isReopened ? undefined : 'already_sent';
  return countTriesLeft(step, attempt) === 0 ? 'no_attempt_left' : undefined;
}

/** The state of the step that follows from the answers. */
function judge({ kind, quiz }: Step, { score = 0 }: StepRecord, answers: Answer[]) {
  if (kind === 'survey') return { state: 'success' };
  if (kind === 'exam') {
    const isReopened = answers.some(isSentBack);
    return { state: isReopened ? null : 'pending', isReopened };
  }
  const result = Math.round((100 * answers.filter(({ error }) => !error).length) / Math.max(answers.length, 1));
  const best = Math.max(score, result);
  return { state: best >= (quiz?.minimumscore ?? 0) ? 'success' : 'failed', score: best, result };
}

/** Corrects what was sent, and keeps it. Of an exam that was sent back only those questions are open. */
export function takeAnswers(step: Step, user: User, record: StepRecord, form: Texts, findFile: FindFile): void {
  const sent = new Map(recordsOf(form, 'questions').map((answer) => [answer.id, answer]));
  const { attempt, isReopened } = record;
  // Whoever takes a random quiz again without having asked for it anew answers the questions of the last time.
  const isRepeated = attempt && [...sent.keys()].every((id = '') => Object.hasOwn(attempt.answers, id));
  const asked = isRepeated ? findAsked(step, attempt) : drawQuestions(step, user, attempt);

  const kept = (isReopened && attempt?.answers) || {};
  const corrected = asked.flatMap((question) => {
    const id = question.questionanswerId;
    const answer = sent.get(String(id)) ?? {};
    if (isReopened && !(isSentBack(kept[id]) && answer.questionreopened === '1')) return [];
    return [[id, correct(question, answer, findFile)] as const];
  });
  const answers = { ...kept, ...Object.fromEntries(corrected) };

  const { result, ...outcome } = judge(step, record, Object.values(answers));
  const number = (attempt?.number ?? 0) + 1;
  Object.assign(record, {
    ...outcome,
    date: clockIn('UTC'),
    attempt: { number, secondsSpent: Number(form.timespent), result, answers },
  });
}
