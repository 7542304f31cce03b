import type { LevelsBySkill, PartnerId, ReviewRecord } from '@/modules/memorisation/answers';
import { dayBetween } from './days';
import { sortReviewsByDate } from './timeline';
import type { ContentResult } from './types';

/** An answered question of the session. */
export interface SummaryItem {
  /** Its place among all, with those that were skipped. */
  key: number;
  score: number;
  knowledge_node_id: PartnerId;
  knowledge_node_name: string | null;
  knowledge_graph_name?: string;
  /** The skill's memory level. */
  progress: number;
  /** What its player needs to show it again. */
  content: Pick<ContentResult, 'qti' | 'answers' | 'text'>;
}

export interface Summary {
  data: SummaryItem[];
  nbSkippedQuestions: number;
}

export function getSummaryItemsData(results: readonly ContentResult[] = []): Summary {
  const data = results.flatMap((result, key): SummaryItem[] => {
    const { score, knowledge_node_id, knowledge_node_name, knowledge_graph_name, qti, answers, text } = result;
    if (score === null) return [];
    const content = { qti, answers, text };
    return [{ key, score, knowledge_node_id, knowledge_node_name, knowledge_graph_name, progress: 0, content }];
  });
  return { data, nbSkippedQuestions: results.length - data.length };
}

type Scored = { score?: number | null };

export const getNbRightAnswers = (items: readonly Scored[]): number =>
  items.filter(({ score }) => score === 100).length;

export const getNbQuestions = (items: readonly Scored[]): number =>
  items.filter(({ score }) => score !== null && score !== undefined).length;

/** The items with the levels of their skills. One that the partner leaves out keeps its own. */
export const addProgressToResults = ({ data }: Pick<Summary, 'data'>, levels: LevelsBySkill): SummaryItem[] =>
  data.map((item) => ({ ...item, progress: levels[item.knowledge_node_id]?.memory_level ?? item.progress }));

/** How much comes first, and in how many days. */
export function formatNextReviews(reviews: readonly ReviewRecord[]): { dayBetween: number; count: number } {
  const [first] = Object.entries(sortReviewsByDate(reviews));
  return first ? { dayBetween: dayBetween(first[0]), count: first[1].length } : { dayBetween: 0, count: 0 };
}
