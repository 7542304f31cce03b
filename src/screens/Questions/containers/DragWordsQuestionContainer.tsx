import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { dragWordsAnswerGenerator } from '@/modules/questions/selectors/words';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsDragWordsQuestion = lateView((views) => views.TRQuestionsDragWordsQuestion);

export function DragWordsQuestionContainer(props: QuestionContainerProps) {
  const answer = useOwnSelector(dragWordsAnswerGenerator, props);
  return <TRQuestionsDragWordsQuestion {...props} {...answer} storeAnswer={useStoreAnswer()} />;
}
