import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { STATE_IN_PROGRESS } from '@/modules/questions/constants';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsRWrongQuestion = lateView((views) => views.TRQuestionsRWrongQuestion);

export function RWrongQuestionContainer(props: QuestionContainerProps) {
  const answer = useOwnSelector(answerGenerator<'yesno'>, props);
  return (
    <TRQuestionsRWrongQuestion
      {...props}
      answer={props.stepState === STATE_IN_PROGRESS ? answer : null}
      storeAnswer={useStoreAnswer()}
    />
  );
}
