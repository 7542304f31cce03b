import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { ratingResultsGenerator } from '@/modules/questions/selectors/rating';
import type { QuestionContainerProps } from '../types';
import { useQuestionSelector } from '../useQuestionSelector';
import { useStoreAnswerTo } from '../useStoreAnswer';

const RatingQuestion = lateView((views) => views.RatingQuestion);

export const RatingQuestionContainer = (props: QuestionContainerProps) => (
  <RatingQuestion
    {...props}
    starsCount={useQuestionSelector(answerGenerator<'evaluation'>, props)}
    results={useQuestionSelector(ratingResultsGenerator, props)}
    storeAnswer={useStoreAnswerTo(props.content)}
  />
);
