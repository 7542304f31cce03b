import { recordsOf, type Texts } from './bodies';
import type { StoredFile } from './platform';
import type { Question } from './scenarios/types';
import { pathOf } from './storedFiles';

type Pair = NonNullable<Question['userAnswers']>[number];

/** The file that an answer names, if it names one. */
export type FindFile = (id: string | undefined) => StoredFile | undefined;

/** The pictures of cards come back as they were sent: with the company's host. */
const toOwnPath = (key: string, value: unknown): unknown =>
  key === 'img' && typeof value === 'string' && URL.canParse(value) ? new URL(value).pathname : value;

/** What an answer adds to its question. A question without an answer gets an empty one. */
type Rule = (question: Question, answer: Texts, findFile: FindFile) => Partial<Question>;

const toTally = (isRight: boolean[]) => ({ answerTally: isRight.map(Number), error: isRight.includes(false) });

const readWords = (answer: Texts): string[] => recordsOf(answer, 'answersArr').map(({ '': word = '' }) => word);

const simplify = (text: string): string => text.trim().replace(/\s+/g, ' ').toLowerCase();

const correctWords: Rule = ({ correctAnswers = [] }, answer) => {
  const answersArr = readWords(answer);
  const isRight = (accepted: string | string[], blank: number) =>
    [accepted]
      .flat()
      .map(simplify)
      .includes(simplify(answersArr[blank] ?? ''));
  return { answersArr, ...toTally(correctAnswers.map(isRight)) };
};

const isWithin = ([x = 0, y = 0]: number[], [x1 = 0, y1 = 0, x2 = 0, y2 = 0]: number[]): boolean =>
  x1 < x && x < x2 && y1 < y && y < y2;

const STARS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

const RULES: Record<Question['questionType'], Rule> = {
  yesno: ({ response }, { response: responseuser = '' }) => ({ responseuser, error: responseuser !== response }),
  multiplechoice: ({ choices }, answer) => {
    const checked = recordsOf(answer, 'choices').flatMap(({ id, is_right }) => (is_right === 'true' ? id : []));
    const judged = Object.entries(choices ?? {}).map(
      ([id, choice]) => [id, { ...choice, is_rightuser: Number(checked.includes(id)) }] as const,
    );
    return {
      choices: Object.fromEntries(judged),
      error: judged.some(([, { is_right, is_rightuser }]) => is_right !== is_rightuser),
    };
  },
  dragthewords: correctWords,
  fillintheblanks: correctWords,
  dragndrop: ({ originalResponse = [] }, { response }) => {
    const userAnswers: Pair[] = JSON.parse(response || '[]', toOwnPath);
    const isRight = (pair: Pair, place: number) => JSON.stringify(pair) === JSON.stringify(userAnswers[place]);
    return { userAnswers, ...toTally(originalResponse.map(isRight)) };
  },
  imagehotspot: ({ response: expected, answerNumber }, { response }) => {
    const correctAnswers: number[][] = JSON.parse(String(expected));
    const answersArr: number[][] = JSON.parse(response || '[]');
    // A marker that was not set is wrong.
    const markers = Array.from({ length: answerNumber ?? 0 }, (_, index) => answersArr[index] ?? []);
    const { answerTally, error } = toTally(
      markers.map((marker) => correctAnswers.some((area) => isWithin(marker, area))),
    );
    return { responseObject: JSON.stringify({ answersArr, answerTally, correctAnswers, showCorrection: true }), error };
  },
  openchoice: (_, { response: responseuser = '', videoanswer, customdocanswer }, findFile) => {
    const film = findFile(videoanswer);
    const document = findFile(customdocanswer);
    return {
      responseuser,
      ...(film && { videoanswer: film.id, videolink: pathOf(film), videoname: film.name }),
      ...(document && { customdocanswer: document.id, fileurl: pathOf(document), filename: document.name }),
    };
  },
  // Nobody is wrong in a poll or a rating: they only count.
  survey: (question, { choice: id }) => {
    const choice = Object.values(question.choices ?? {}).find(({ choiceId }) => String(choiceId) === id);
    if (!choice) return {};
    choice.count = (choice.count ?? 0) + 1;
    question.count = (question.count ?? 0) + 1;
    return {};
  },
  evaluation: (question, { choice }) => {
    const stars = Number(choice);
    if (!STARS.includes(stars)) return {};
    question[`eval${stars}`] = (question[`eval${stars}`] ?? 0) + 1;
    question.count = (question.count ?? 0) + 1;
    return {};
  },
};

/** By the platform's own rules, whatever the app may think of the answer. */
export const correct: Rule = (question, answer, findFile) => RULES[question.questionType](question, answer, findFile);
