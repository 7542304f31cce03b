import { createValue } from '@/utils/value';
import type { Question } from './types';

/** Milliseconds from one question without an answer to the next. The last one stays. */
const PAUSES = [2000, 4000, 8000, 16_000, 30_000];

/**
 * Judges whether the platform is out of reach. It counts as there until somebody doubts it and it does not answer.
 * `canTell` says whether its silence would mean anything at the moment: if not, the question waits for `reconsider`.
 */
export function createReach(canTell: () => boolean) {
  const isLost = createValue(false);
  /** There as long as it is open whether the platform answers. */
  let question: Question | undefined;
  let silences = 0;
  let nextTurn: ReturnType<typeof setTimeout> | undefined;
  /** What was asked in a former turn tells nothing any more. */
  let turn = 0;

  async function ask(): Promise<void> {
    clearTimeout(nextTurn);
    turn += 1;
    if (!question || !canTell()) return;

    const ownTurn = turn;
    const isAnswered = await question();
    if (ownTurn !== turn) return;
    if (isAnswered) {
      trust();
      return;
    }
    isLost.set(true);
    nextTurn = setTimeout(ask, PAUSES[Math.min(silences, PAUSES.length - 1)]);
    silences += 1;
  }

  const askAnew = (asked: Question | undefined) => {
    question = asked;
    silences = 0;
    void ask();
  };

  function trust(): void {
    askAnew(undefined);
    isLost.set(false);
  }

  return {
    isLost,
    trust,
    doubt(asked: Question): void {
      if (!question) askAnew(asked);
    },
    /** Something has changed that the answer can depend on. */
    reconsider: () => askAnew(question),
  };
}
