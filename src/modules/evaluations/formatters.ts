import type { EvaluationAnswer, PendingEvaluationAnswer } from './answers';
import type { EvaluationQuestionRecord, EvaluationRecord, EvaluationsState, PollAnswerRecord } from './types';

const QUESTION_FIELDS = /^(question|userAnswer|count|average|isMandatory|(eval|percent)([1-9]|10))$/;
const CHOICE_FIELDS = /^(answer|count|percent)$/;

/** The fields of these names, as far as they are there. */
function keep<Fields extends object>(record: Fields, names: RegExp): Partial<Fields> {
  const fields: Partial<Fields> = { ...record };
  for (const name in fields) {
    if (!names.test(name)) delete fields[name];
  }
  return fields;
}

const formatChoice = (choice: PollAnswerRecord): PollAnswerRecord => ({
  ...keep(choice, CHOICE_FIELDS),
  id: choice.id,
});

const formatQuestion = (question: EvaluationQuestionRecord): EvaluationQuestionRecord => ({
  ...keep(question, QUESTION_FIELDS),
  id: question.id,
  type: question.type,
  ...(question.answers && { answers: question.answers.map(formatChoice) }),
});

export const formatEvaluation = ({ id, name, trainingTitle, questions, corrected }: EvaluationAnswer) => ({
  id,
  name: name ?? '',
  trainingName: trainingTitle ?? '',
  questions: questions.map(formatQuestion),
  isCorrected: corrected === true,
});

const formatPendingEvaluation = (answer: PendingEvaluationAnswer): EvaluationRecord => ({
  id: answer.trainingevaluationId,
  date: answer.evaluationDate,
  name: answer.evaluationName ?? '',
  trainingName: answer.trainingTitle ?? '',
  type: answer.trainingevaluationType,
});

export function formatPendingEvaluations(answers: PendingEvaluationAnswer[]): Pick<EvaluationsState, 'list' | 'items'> {
  const list = answers.map(({ trainingevaluationId }) => Number(trainingevaluationId));
  return {
    list,
    items: Object.fromEntries(
      answers.map((answer) => [Number(answer.trainingevaluationId), formatPendingEvaluation(answer)]),
    ),
  };
}
