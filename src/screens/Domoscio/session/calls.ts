import type { PartnerId, ReviewRecord } from '@/modules/memorisation/answers';
import { Endpoints } from '@/modules/mobileApi/constants';
import { executeRequest } from '@/modules/mobileApi/request';
import { isUnanswered } from '@/platform/http';
import { network } from '@/platform/network';
import { prepareEventData } from '../toolkit/events';
import type { ContentResult } from '../toolkit/types';

interface EventBody {
  contentId: PartnerId;
  learningSessionId: PartnerId;
  /** The statement, as JSON. */
  payload: string;
  expectedAt: string;
  timeSpent: number;
}

/** An answer on its way to the partner. */
export interface Report {
  result: ContentResult;
  body: EventBody;
  /** Nobody knows whether it has arrived. */
  isDoubtful?: boolean;
}

function createReport(result: ContentResult, sessionId: PartnerId): Report {
  const { content_id, content_type, review_id, score, time_passed } = result;
  const event = prepareEventData(
    content_id,
    sessionId,
    score ?? undefined,
    'EventReview',
    time_passed,
    content_type,
    review_id,
    'lxp-mobile',
  );
  return {
    result,
    body: {
      contentId: event.content_id,
      learningSessionId: event.learning_session_id,
      payload: event.payload,
      expectedAt: event.expected_at,
      timeSpent: event.time_spent,
    },
  };
}

/** What has been counted has another day or state than before, or is gone. */
async function isCounted(id: PartnerId, before: ReviewRecord | undefined): Promise<boolean> {
  const reviews = await executeRequest<ReviewRecord[]>({ endpoint: Endpoints.DomoscioGetPendingMemo, method: 'GET' });
  const review = reviews.find((candidate) => candidate.id === id);
  return (
    !review ||
    (before !== undefined && (review.next_review_at !== before.next_review_at || review.status !== before.status))
  );
}

interface Answer {
  result: ContentResult;
  /** The review as it was when the session began. */
  review?: ReviewRecord;
  /** What was sent for the same question before, in vain. */
  former?: Report;
  /** Of the partner's session. Fails without one. */
  getSessionId: () => Promise<PartnerId>;
  /** Called with what is about to be sent. */
  onSend: (report: Report) => void;
}

/** Reports an answer, and never twice. Gives the one that counts: an earlier one may have arrived after all. */
export async function reportAnswer({ result, review, former, getSessionId, onSend }: Answer): Promise<ContentResult> {
  if (former?.isDoubtful && (await isCounted(result.review_id, review))) return former.result;
  const report = former?.result === result ? former : createReport(result, await getSessionId());
  report.isDoubtful = false;
  onSend(report);
  try {
    await executeRequest({ endpoint: Endpoints.DomoscioPostEvent, method: 'POST', body: report.body });
  } catch (error) {
    report.isDoubtful = isUnanswered(error);
    const canAsk = report.isDoubtful && network.get();
    const hasArrived = canAsk && (await isCounted(result.review_id, review).catch(() => false));
    if (!hasArrived) throw error;
  }
  return result;
}

export const closeLearningSession = (learningSessionId: PartnerId): Promise<unknown> =>
  executeRequest({
    endpoint: Endpoints.DomoscioCloseLearningSession,
    method: 'POST',
    routeParameters: { learningSessionId },
  });
