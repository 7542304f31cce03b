import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { pollChoicesGenerator, pollResultsGenerator } from '@/modules/questions/selectors/choices';
import type { QuestionContainerProps } from '../types';
import { useQuestionSelector } from '../useQuestionSelector';
import { useStoreAnswerTo } from '../useStoreAnswer';

const PollQuestion = lateView((views) => views.PollQuestion);

export const PollQuestionContainer = (props: QuestionContainerProps) => (
  <PollQuestion
    {...props}
    answer={useQuestionSelector(answerGenerator<'survey'>, props)}
    choices={useQuestionSelector(pollChoicesGenerator, props)}
    results={useQuestionSelector(pollResultsGenerator, props)}
    storeAnswer={useStoreAnswerTo(props.content)}
  />
);
