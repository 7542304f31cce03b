import { QuestionType } from '@/modules/questions/constants';
import type { AnswerValue, QuestionRecord } from '@/modules/questions/types';
import { dropMissingLists, formatQuestionBit } from '@/modules/steps/formatters/questions';
import { entriesOf } from '@/utils/records';
import type { BoostDataAnswer } from './answers';
import type { BoostAnswer, BoostResults, IdList } from './types';

const toId = (id: unknown): number => Number.parseInt(String(id), 10);

/** An id that comes twice keeps both of its places, with the later record. */
const toIdList = <Item>(records: Item[], getId: (record: Item) => unknown): Required<IdList<Item>> => ({
  list: records.map((record) => toId(getId(record))),
  items: Object.fromEntries(records.map((record) => [toId(getId(record)), record])),
});

/** Cards count the questions, and shorten the titles. */
export const formatTrainings = (trainings: BoostDataAnswer['trainings']) =>
  (trainings ?? []).map((training) => ({
    ...training,
    title: training.title ?? '',
    questionsToReviewIds: training.questionsToReviewIds ?? [],
  }));

const formatPaths = (paths: BoostDataAnswer['learningPaths']) =>
  (paths ?? []).map((path) => ({ ...path, title: path.title ?? '' }));

export const formatNewPageTrainings = ({ trainings }: Pick<BoostDataAnswer, 'trainings'>) => ({
  trainings: toIdList(formatTrainings(trainings), ({ trainingId }) => trainingId),
});

export const formatBoostData = (answer: BoostDataAnswer) => ({
  ...formatNewPageTrainings(answer),
  learningPaths: toIdList(formatPaths(answer.learningPaths), ({ pathId }) => pathId),
  topTrainingsToBoost: toIdList(formatTrainings(answer.topTrainingsToBoost), ({ trainingId }) => trainingId),
});

/** A run asks what was `used`, as far as there is a question for it. What it has asked already keeps its place. */
export function formatQuestionsToBoost(
  questions: QuestionRecord[] = [],
  used: (number | string)[] = [],
  former: readonly number[] = [],
): Required<IdList<QuestionRecord>> {
  const asked = questions.map((question) => formatQuestionBit(dropMissingLists(question)));
  const { list, items } = toIdList(asked, ({ questionanswerId }) => questionanswerId);
  const added = used.map(toId).filter((id) => list.includes(id));
  return { list: [...new Set([...former, ...added])], items };
}

/** What the platform is told of one answer: a word, ticks, or JSON. */
function formatAnswer({ questionType: kind }: QuestionRecord, value: AnswerValue = '') {
  if (kind === QuestionType.YesNo) return { responseuser: value };
  if (kind !== QuestionType.MultipleChoice) return { data: JSON.stringify(value) };
  const choices = entriesOf(Object(value)).map(([id, isChecked]) => ({
    step_quiz_choice_id: id,
    checked: isChecked === true ? 1 : 0,
  }));
  return { choices };
}

/** The answers with a verdict, by rising id. */
export const formatSubmittedAnswers = (questions: IdList<QuestionRecord>, { items = {} }: IdList<BoostAnswer>) =>
  Object.values(questions.items ?? {}).flatMap((question) => {
    const { questionanswerId: id } = question;
    const { state, responseuser } = items[id] ?? {};
    return state ? [{ id_step_quiz_question_answer: id, state, ...formatAnswer(question, responseuser) }] : [];
  });

export const formatResultsChartToBoost = (results: BoostResults['results']): number[] | undefined =>
  results?.map(({ score }) => Number.parseFloat(String(score)));
