import { getInitialAnswer } from '@/modules/questions/initialAnswers';
import type { AreaSize } from '@/modules/questions/selectors/hotSpots';
import type { AnswerValues, Marker, MChoicesAnswer, Pair, QuestionRecord } from '@/modules/questions/types';
import { judgeMarkers, judgePairs, judgeTexts, judgeWords, readAreas } from './verdicts';

// What the views of questions are told of an answer, by the same rules as its verdict.

const toTally = (judged: boolean[]): number[] => judged.map(Number);

export const findExpectedChoices = ({ choices }: QuestionRecord): MChoicesAnswer =>
  Object.fromEntries(Object.entries(choices ?? {}).map(([id, { is_right }]) => [id, is_right === 1]));

/** The words in their places. In the correction those are the expected ones, and the learner's stand in the question. */
export function showWords(
  question: QuestionRecord,
  answer: AnswerValues['dragthewords'] | undefined,
  isJudged: boolean,
) {
  const slots = answer ?? getInitialAnswer('dragthewords', question) ?? [];
  if (!isJudged) {
    return { content: question, field: slots, firstEmptyFieldIndex: slots.findIndex(({ type }) => type === 'answer') };
  }
  const { correctAnswers = [] } = question;
  const answersArr = slots.map(({ data }) => data);
  const judged = judgeWords(question, slots);
  return {
    content: { ...question, answersArr, answerTally: toTally(judged) },
    isRight: !judged.includes(false),
    field: correctAnswers.map((word, index) => ({ data: String(word), type: 'tags' as const, index })),
  };
}

export const showTexts = (question: QuestionRecord, texts: AnswerValues['fillintheblanks'] = {}) => ({
  answers: Object.values(texts),
  correctAnswers: toTally(judgeTexts(question, texts)),
});

const toCorner = ([x, y]: readonly number[]): Marker => ({ x: x ?? 0, y: y ?? 0 });

export function showAreas(question: QuestionRecord, userAnswersMarkers: Marker[]) {
  const areas = readAreas(question);
  return {
    content: { ...question, answerTally: toTally(judgeMarkers(areas, userAnswersMarkers)) },
    markers: areas.map(toCorner),
    correctAreasSizes: areas.map(
      ([left, top, right, bottom]): AreaSize => ({ width: right - left, height: bottom - top }),
    ),
    userAnswersMarkers,
  };
}

/** Of pairs that nobody expects none is wrong. */
export function showPairs(question: QuestionRecord, answer: AnswerValues['dragndrop']) {
  const judged = judgePairs(question, answer);
  return {
    response: answer.left_list.map((left, place): Pair => [left, answer.right_list[place] ?? {}]),
    answerTally: answer.left_list.map((_, place) => judged[place] ?? true),
  };
}
