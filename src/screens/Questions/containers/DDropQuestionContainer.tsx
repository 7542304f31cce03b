import { useState } from 'react';
import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { dDropAnswerGenerator } from '@/modules/questions/selectors/pairs';
import type { RootState } from '@/store/current';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsDDropQuestion = lateView((views) => views.TRQuestionsDDropQuestion);

export function DDropQuestionContainer(props: QuestionContainerProps) {
  const [answerSelector] = useState(answerGenerator<'dragndrop'>);
  const [sentSelector] = useState(dDropAnswerGenerator);
  const answer = useSelector((state: RootState) => answerSelector(state, props));
  const sent = useSelector((state: RootState) => sentSelector(state, props));
  return <TRQuestionsDDropQuestion {...props} {...sent} answer={answer} storeAnswer={useStoreAnswer()} />;
}
