import type { PartnerId, ReviewRecord } from '@/modules/memorisation/answers';
import type { ContentResult, CorrectionRecord, ItemDisplay, SessionContent, StoredAnswers } from './types';

export interface LearningSessionState {
  activeContentIndex: number;
  contents: SessionContent[];
  /** One for each content, in the same order. */
  contentsResults: ContentResult[];
  display: ItemDisplay;
  /** The question shown has a complete answer. */
  canSubmit: boolean;
  /** Its event has arrived. */
  send?: boolean;
  learningSessionId: PartnerId | null;
  /** An answer of the session has been submitted. */
  valid: boolean;
  /** The question is being prepared. */
  isLoading: boolean;
  challenges: { all: number; accepted: number };
  /** The feedback is unfolded. */
  isDisplayFeedback: boolean;
  feedbackHeight: number;
}

export const computeContentsForTest = (reviews: readonly ReviewRecord[]): SessionContent[] =>
  reviews.map((review) => ({
    content_id: review.content_id,
    content_type: review.content_type,
    content_uid: review.content_uid,
    knowledge_node_id: review.knowledge_node_id,
    content_url: review.content_url,
    qti: review.qti || null,
    review_id: review.id,
  }));

export function setContentResultObject(index: number) {
  const isFirst = index === 0;
  const now = isFirst ? Date.now() : null;
  return { active: isFirst, start_time: now, end_time: now, time_passed: 0, knowledge_node_name: null, score: null };
}

export const updateContentTimePassed = (results: readonly ContentResult[], index: number): ContentResult[] =>
  results.map((result, place) => {
    if (place !== index || !result.active) return result;
    const now = Date.now();
    return { ...result, time_passed: now - (result.start_time ?? now), end_time: now };
  });

export const initLearningSessionState = ({
  route,
}: {
  route: { params?: { contents?: SessionContent[] } };
}): LearningSessionState => {
  const contents = route.params?.contents ?? [];
  return {
    activeContentIndex: 0,
    contents,
    contentsResults: contents.map((content, index) => ({ ...setContentResultObject(index), ...content })),
    display: { correction: false, history: false },
    canSubmit: false,
    learningSessionId: null,
    valid: false,
    isLoading: true,
    challenges: { all: 0, accepted: 0 },
    isDisplayFeedback: true,
    feedbackHeight: 0,
  };
};

/** The time of a question begins when it can be read. */
export const prepareContent = (
  contents: SessionContent[],
  { contentsResults, activeContentIndex }: Pick<LearningSessionState, 'contentsResults' | 'activeContentIndex'>,
): Pick<LearningSessionState, 'contents' | 'contentsResults'> => ({
  contents,
  contentsResults: contentsResults.map((result, index) =>
    index === activeContentIndex
      ? {
          ...result,
          start_time: Date.now(),
          active: true,
          qti: contents[index]?.qti ?? null,
          text: undefined,
        }
      : { ...result, active: false },
  ),
});

const getAnswers = (correction: CorrectionRecord): StoredAnswers =>
  correction.checkboxes ??
  correction.holes ??
  (correction.fixedProposition && correction.answeredProposition) ??
  correction.openTextAnswer ??
  [];

/** A complete answer. The same question can stand in a session twice, and then has one answer. */
export function storeCorrection(
  { contentsResults }: Pick<LearningSessionState, 'contentsResults'>,
  correction: CorrectionRecord,
  index: number,
  knowledgeNodeName: string | null,
  knowledgeGraphName: string,
): Pick<LearningSessionState, 'contentsResults' | 'canSubmit'> {
  const timed = updateContentTimePassed(contentsResults, index);
  const answered = timed[index];
  return {
    canSubmit: true,
    contentsResults: timed.map((result) =>
      answered && result.content_id === answered.content_id
        ? {
            ...result,
            score: correction.score ?? null,
            knowledge_node_name: knowledgeNodeName,
            knowledge_graph_name: knowledgeGraphName,
            time_passed: answered.time_passed,
            answers: getAnswers(correction),
            text: correction.text,
          }
        : result,
    ),
  };
}
