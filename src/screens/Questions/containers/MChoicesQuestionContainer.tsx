import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { mChoicesAnswerGenerator } from '@/modules/questions/selectors/choices';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswer } from '../useStoreAnswer';

const TRQuestionsMChoicesQuestion = lateView((views) => views.TRQuestionsMChoicesQuestion);

export const MChoicesQuestionContainer = (props: QuestionContainerProps) => (
  <TRQuestionsMChoicesQuestion
    {...props}
    {...useOwnSelector(mChoicesAnswerGenerator, props)}
    storeAnswer={useStoreAnswer()}
  />
);
