import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { ratingResultsGenerator } from '@/modules/questions/selectors/rating';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswerTo } from '../useStoreAnswer';

const RatingQuestion = lateView((views) => views.RatingQuestion);

export const RatingQuestionContainer = (props: QuestionContainerProps) => (
  <RatingQuestion
    {...props}
    starsCount={useOwnSelector(answerGenerator<'evaluation'>, props)}
    results={useOwnSelector(ratingResultsGenerator, props)}
    storeAnswer={useStoreAnswerTo(props.content)}
  />
);
