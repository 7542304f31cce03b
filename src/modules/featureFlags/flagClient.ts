import { fetchWithTimeout } from '@/platform/http';
import { reportFailure } from '@/services/crashReports/reportFailure';
import { entriesOf, isObject } from '@/utils/records';
import { createValue, type Followed } from '@/utils/value';
import type { Evaluation } from './types';

/** What the flags depend on: the device, and the user once there is one. */
type Context = Record<string, unknown>;

interface FlagState {
  /** By slug. */
  flags: Partial<Record<string, Evaluation>>;
  /** Whether the first answer is still to come. */
  loading: boolean;
  error?: unknown;
}

export interface FlagClient extends Followed<FlagState> {
  /** Adds to what is known, and asks for all flags anew. Never fails. */
  updateContext(added: Context): Promise<void>;
  /** Asks once more, if the last question has no answer yet. */
  repeatQuestion(): Promise<void>;
}

const formatFlag = (answer: unknown): Evaluation => {
  const { active, value }: { active?: unknown; value?: unknown } = isObject(answer) ? answer : {};
  return active ? { active: true, value } : { active: false };
};

async function fetchFlags(url: string, key: string, context: Context): Promise<FlagState['flags']> {
  const body = JSON.stringify({ context });
  const answer = await fetchWithTimeout(url, { method: 'POST', headers: { 'X-Client-Key': key }, body });
  if (!answer.ok) throw new Error(`The flag service has answered ${answer.status}`);
  return Object.fromEntries(entriesOf(await answer.json()).map(([slug, flag]) => [slug, formatFlag(flag)]));
}

export function createFlagClient(url: string, key: string): FlagClient {
  const { get, set, subscribe } = createValue<FlagState>({ flags: {}, loading: true });
  let context: Context = {};
  let questions = 0;
  let answered = 0;

  const change = (next: Partial<FlagState>): void => set({ ...get(), ...next, loading: false });

  const ask = async (): Promise<void> => {
    questions += 1;
    const question = questions;
    try {
      const flags = await fetchFlags(url, key, context);
      // What is said of the device alone can come after what is said of its user.
      if (question < answered) return;
      answered = question;
      change({ flags, error: undefined });
    } catch (error) {
      reportFailure('Error updating user context', error);
      if (question > answered) change({ error });
    }
  };

  return {
    get,
    subscribe,
    updateContext: (added) => {
      context = { ...context, ...added };
      return ask();
    },
    repeatQuestion: async () => {
      if (answered < questions) await ask();
    },
  };
}
