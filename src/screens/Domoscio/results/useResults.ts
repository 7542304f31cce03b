import { useState } from 'react';
import { useNetworkReturn } from '@/components/hooks/useNetworkReturn';
import { useOpening } from '@/components/hooks/useOpening';
import type { MemoryLevelsAnswer, PartnerId, ReviewRecord } from '@/modules/memorisation/answers';
import { Endpoints } from '@/modules/mobileApi/constants';
import { executeRequest } from '@/modules/mobileApi/request';
import { getErrorMessage } from '@/utils/errors';
import {
  fetchObjectiveSkills,
  getObjectivesIdsFromReviews,
  getTotalSkillsFromObjectives,
  type ObjectiveRecord,
} from '../progress/objectives';
import { domHooks } from '../toolkit';
import { dayBetween } from '../toolkit/days';
import { computeReviewsForTimeline, isAcceptedChallenge, LATER } from '../toolkit/timeline';
import type { ContentResult } from '../toolkit/types';
import { usePendingMemos } from '../usePendingMemos';

/** What comes after the session. */
export interface NextReviews {
  /** Due now. */
  pending: ReviewRecord[];
  /** Of the next day that has any. */
  next: ReviewRecord[];
  daysUntilNextReview: number | null;
}

function getNextReviews(reviews: readonly ReviewRecord[]): NextReviews {
  const remaining = reviews.filter((review) => !isAcceptedChallenge(review));
  const groups = Object.entries(computeReviewsForTimeline(remaining));
  const [day, next] = groups.find(([key, group]) => key !== LATER && group.length > 0) ?? [];
  return {
    pending: remaining.filter(({ pending }) => pending === true),
    next: next ?? [],
    daysUntilNextReview: day === undefined ? null : dayBetween(day),
  };
}

async function fetchObjectives(reviews: readonly ReviewRecord[], skills: readonly PartnerId[]) {
  const trained = reviews.filter(({ knowledge_node_id }) => skills.includes(knowledge_node_id));
  const answer = await fetchObjectiveSkills(getObjectivesIdsFromReviews(trained));
  return answer?.objectives[0].data ?? [];
}

const warn = (error: unknown): void => console.warn('The results are not complete:', getErrorMessage(error));

/** What the session has brought, and what the partner makes of it. */
export function useResults(results: readonly ContentResult[] | undefined) {
  const [summary, setSummary] = useState(() => domHooks.getSummaryItemsData(results));
  const [skills] = useState(() => summary.data.map(({ knowledge_node_id }) => knowledge_node_id));
  const [reviews, setReviews] = useState<NextReviews>();
  const [objectives, setObjectives] = useState<ObjectiveRecord[]>([]);
  const [isLoading, setLoading] = useState(skills.length > 0);
  const { fetchMemos } = usePendingMemos();

  const loadReviews = async () => {
    const answer = await fetchMemos();
    if (answer) {
      setReviews(getNextReviews(answer));
      if (answer.length > 0) setObjectives(await fetchObjectives(answer, skills));
    }
  };
  const loadLevels = async () => {
    const answer = await executeRequest<MemoryLevelsAnswer>({
      endpoint: Endpoints.DomoscioGetMemoryLevels,
      method: 'GET',
      params: { knowledgeNodeIds: skills },
    });
    const [levels] = Object.values(answer);
    if (levels) setSummary((former) => ({ ...former, data: domHooks.addProgressToResults(former, levels) }));
  };
  const load = () => {
    if (skills.length > 0) {
      loadReviews()
        .catch(warn)
        .finally(() => setLoading(false));
    }
    loadLevels().catch(warn);
  };
  useOpening(load);
  useNetworkReturn(() => {
    if (!reviews) load();
  });

  return { summary, reviews, objectives, skillsCount: getTotalSkillsFromObjectives(objectives), isLoading };
}
