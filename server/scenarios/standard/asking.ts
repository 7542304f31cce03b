import type { Question } from '../types';
import { QUESTIONS } from './questions';

/** Each question has an id of its own, and stands at its place. */
const inOrder = (questions: Question[]): Question[] =>
  questions.map((question, index) => {
    const place = index + 1;
    return { ...question, questionanswerId: place, questionId: place, position: place };
  });

/** The demo questions of these numbers. Polls and ratings have been answered by others already. */
export const ask = (...numbers: number[]): Question[] =>
  inOrder(
    numbers.flatMap((number) => {
      const { fresh, right } = QUESTIONS[number - 1] ?? {};
      if (!fresh) return [];
      return right?.count ? { ...fresh, ...right } : fresh;
    }),
  );

export const askOpenly = (...texts: string[]): Question[] =>
  inOrder(ask(...texts.map(() => 10)).map((question, index) => ({ ...question, question: `<p>${texts[index]}</p>` })));

/** How a learner has answered `ask(...numbers)`: the last one wrongly. */
export const answerAllButLast = (...numbers: number[]): Record<string, Partial<Question>> =>
  Object.fromEntries(
    numbers.map((number, index) => {
      const { right, wrong } = QUESTIONS[number - 1] ?? {};
      return [index + 1, (index === numbers.length - 1 ? wrong : right) ?? {}];
    }),
  );
