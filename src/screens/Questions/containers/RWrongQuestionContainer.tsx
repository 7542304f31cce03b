import { useState } from 'react';
import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import type { RootState } from '@/store/current';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsRWrongQuestion = lateView((views) => views.TRQuestionsRWrongQuestion);

export function RWrongQuestionContainer(props: QuestionContainerProps) {
  const [answerSelector] = useState(answerGenerator<'yesno'>);
  const answer = useSelector((state: RootState) => answerSelector(state, props));
  return (
    <TRQuestionsRWrongQuestion
      {...props}
      answer={props.stepState === STATE_IN_PROGRESS ? answer : null}
      storeAnswer={useStoreAnswer()}
    />
  );
}
