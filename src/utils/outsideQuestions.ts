import { createValue } from './value';

const { get, set, subscribe } = createValue(0);

/** How many are open, or about to be. */
export const outsideQuestions = { get, subscribe };

let former: Promise<unknown> = Promise.resolve();

/**
 * For questions that open by themselves beside the app's own views, as alerts and the system's windows do: one at a time.
 * What opens by itself within the app waits for their answers.
 */
export function askOutside<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  set(get() + 1);
  const answer = former.then(ask).finally(() => set(get() - 1));
  // Whoever has asked hears of a failure.
  former = Promise.allSettled([answer]);
  return answer;
}
