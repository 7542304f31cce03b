import { tabs } from '@/platform/tabs';
import type { OutboxRecord, Outcome } from './types';

interface Ended {
  record: OutboxRecord;
  outcome: Outcome;
}

const TOPIC = 'outbox/ended';

/** How the records of this run have ended, whichever tab has sent them. */
const outcomes = new Map<string, Outcome>();

/** The work that was done in this tab. */
const ownWork = new Set<string>();

/** What the features of this tab have yet to hear. */
const news: Ended[] = [];

export const noteWork = (id: string) => void ownWork.add(id);

export const findOutcome = (id: string): Outcome | undefined => outcomes.get(id);

export const addNews = (record: OutboxRecord, outcome: Outcome) => void news.push({ record, outcome });

export const takeNews = (): Ended[] => news.splice(0);

export function tellOutcome(record: OutboxRecord, outcome: Outcome): void {
  outcomes.set(record.id, outcome);
  tabs.tell(TOPIC, { record, outcome } satisfies Ended);
}

/** Calls when another tab leaves something to be done here. Returns the end of it. */
export const hearOutcomes = (listener: () => void): (() => void) =>
  tabs.listen(TOPIC, (content) => {
    const { record, outcome } = content as Ended;
    outcomes.set(record.id, outcome);
    // A refused one is still there, for whichever tab is in view.
    if (outcome !== 'refused') {
      if (!ownWork.has(record.id)) return;
      addNews(record, outcome);
    }
    listener();
  });
