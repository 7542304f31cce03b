import { useState } from 'react';
import { useSelector } from 'react-redux';
import { isFeedbackDueSelector } from '@/components/feedback/FeedbackRequest/due';
import { TOTAL_FINISHED_BOOST_FEEDBACK } from '@/modules/boost/constants';
import { numOfFinishedBoostSelector } from '@/modules/boost/selectors';
import type { RootState } from '@/store/current';

const isDueSelector = (state: RootState): boolean =>
  numOfFinishedBoostSelector(state) >= TOTAL_FINISHED_BOOST_FEEDBACK && isFeedbackDueSelector(state, 'boost');

/** Asks once what the learner thinks of boosts. The thanks still stand there when nothing is due any more. */
export function useFeedbackTurn(isFree: boolean) {
  const [question, setQuestion] = useState<'open' | 'over'>();
  const isDue = useSelector(isDueSelector) && !question;
  if (isDue && isFree) setQuestion('open');
  return { isDue: isDue || question === 'open', isAsking: question === 'open', end: () => setQuestion('over') };
}
