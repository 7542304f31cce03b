import { lateView } from '@/components/questions/lateView';
import { dragWordsAnswerGenerator } from '@/modules/questions/selectors/words';
import type { QuestionContainerProps } from '../types';
import { useQuestionSelector } from '../useQuestionSelector';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsDragWordsQuestion = lateView((views) => views.TRQuestionsDragWordsQuestion);

export function DragWordsQuestionContainer(props: QuestionContainerProps) {
  const answer = useQuestionSelector(dragWordsAnswerGenerator, props);
  return <TRQuestionsDragWordsQuestion {...props} {...answer} storeAnswer={useStoreAnswer()} />;
}
