import { useOwnSelector } from '@/components/hooks/useOwnSelector';
import { lateView } from '@/components/questions/lateView';
import { answerGenerator } from '@/modules/questions/selectors/answers';
import { pollChoicesGenerator, pollResultsGenerator } from '@/modules/questions/selectors/choices';
import type { QuestionContainerProps } from '../types';
import { useStoreAnswerTo } from '../useStoreAnswer';

const PollQuestion = lateView((views) => views.PollQuestion);

export const PollQuestionContainer = (props: QuestionContainerProps) => (
  <PollQuestion
    {...props}
    answer={useOwnSelector(answerGenerator<'survey'>, props)}
    choices={useOwnSelector(pollChoicesGenerator, props)}
    results={useOwnSelector(pollResultsGenerator, props)}
    storeAnswer={useStoreAnswerTo(props.content)}
  />
);
