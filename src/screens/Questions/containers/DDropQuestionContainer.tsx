import { useSelector } from 'react-redux';
import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { dDropAnswerGenerator, findCardPictureSelector } from '@/modules/questions/selectors/pairs';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsDDropQuestion = lateView((views) => views.TRQuestionsDDropQuestion);

export function DDropQuestionContainer(props: QuestionContainerProps) {
  const answer = useOwnSelector(answerGenerator<'dragndrop'>, props);
  const sent = useOwnSelector(dDropAnswerGenerator, props);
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
