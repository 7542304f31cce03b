import { useState } from 'react';
import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { fillBlanksAnswerGenerator } from '@/modules/questions/selectors/words';
import type { RootState } from '@/store/current';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsFillBlanksQuestion = lateView((views) => views.TRQuestionsFillBlanksQuestion);

export function FillBlanksQuestionContainer(props: QuestionContainerProps) {
  const [typedSelector] = useState(answerGenerator<'fillintheblanks'>);
  const [sentSelector] = useState(fillBlanksAnswerGenerator);
  const typedTexts = useSelector((state: RootState) => typedSelector(state, props));
  const sent = useSelector((state: RootState) => sentSelector(state, props));
  return <TRQuestionsFillBlanksQuestion {...props} {...sent} typedTexts={typedTexts} storeAnswer={useStoreAnswer()} />;
}
