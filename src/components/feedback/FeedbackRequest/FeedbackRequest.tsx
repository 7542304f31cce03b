import { useSelector } from 'react-redux';
import { useLoaded } from '@/components/hooks/useLoaded';
import type { FirstState } from '@/store/current';
import { doNothing } from '@/utils/doNothing';
import { type FeedbackSubject, isFeedbackDueSelector } from './due';

interface FeedbackRequestProps {
  about: FeedbackSubject;
  /** The owner decides when to ask, by `isFeedbackDueSelector`. From then on it waits for `onClose`: after the answers
   * nothing is due any more, while the thanks still stand there. */
  show: boolean;
  /** The sheet has closed, or could not be loaded. The owner then lowers `show`. */
  onClose: () => void;
}

const loadQuestionnaire = async () => (await import('../questionnaires/ConnectedQuestionnaire')).ConnectedQuestionnaire;

/** Asks the learner for an opinion. The questionnaire is loaded when it is due, and counts itself as viewed. */
export function FeedbackRequest({ about, show, onClose }: FeedbackRequestProps) {
  const isDue = useSelector((state: FirstState) => isFeedbackDueSelector(state, about));
  // The questionnaire should be there at once when somebody presses for it. If this fails, the press tries again.
  useLoaded(isDue, loadQuestionnaire, doNothing);
  const Questionnaire = useLoaded(show, loadQuestionnaire, onClose);
  return Questionnaire ? <Questionnaire about={about} show={show} onClose={onClose} /> : null;
}
