import { useSelector } from 'react-redux';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { dDropAnswerGenerator, findCardPictureSelector } from '@/modules/questions/selectors/pairs';
import type { QuestionContainerProps } from '../types';
import { useQuestionSelector } from '../useQuestionSelector';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsDDropQuestion = lateView((views) => views.TRQuestionsDDropQuestion);

export function DDropQuestionContainer(props: QuestionContainerProps) {
  const answer = useQuestionSelector(answerGenerator<'dragndrop'>, props);
  const sent = useQuestionSelector(dDropAnswerGenerator, props);
  return (
    <TRQuestionsDDropQuestion
      {...props}
      {...sent}
      answer={answer}
      findPicture={useSelector(findCardPictureSelector)}
      storeAnswer={useStoreAnswer()}
    />
  );
}
