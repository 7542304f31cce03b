import { useState } from 'react';
import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { dragWordsAnswerGenerator } from '@/modules/questions/selectors/words';
import type { RootState } from '@/store/current';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsDragWordsQuestion = lateView((views) => views.TRQuestionsDragWordsQuestion);

export function DragWordsQuestionContainer(props: QuestionContainerProps) {
  const [answerSelector] = useState(dragWordsAnswerGenerator);
  const answer = useSelector((state: RootState) => answerSelector(state, props));
  return <TRQuestionsDragWordsQuestion {...props} {...answer} storeAnswer={useStoreAnswer()} />;
}
