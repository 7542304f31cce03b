import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { fillBlanksAnswerGenerator } from '@/modules/questions/selectors/words';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsFillBlanksQuestion = lateView((views) => views.TRQuestionsFillBlanksQuestion);

export function FillBlanksQuestionContainer(props: QuestionContainerProps) {
  const typedTexts = useOwnSelector(answerGenerator<'fillintheblanks'>, props);
  const sent = useOwnSelector(fillBlanksAnswerGenerator, props);
  return <TRQuestionsFillBlanksQuestion {...props} {...sent} typedTexts={typedTexts} storeAnswer={useStoreAnswer()} />;
}
